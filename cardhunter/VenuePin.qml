import Cardhunter

VenuePin {
  id: pin
  body: look.body
  plate: look.plate
  VenuePinLook { id: look; name: pin.title; isNear: pin.isNear; scale: pin.size; side: pin.x }
}
