import Cardhunter

VenuePin {
  id: pin
  body: look.body
  plate: look.plate
  // From high above the names would cover one another.
  VenuePinLook { id: look; name: pin.isNear || pin.z > 15 ? pin.title : ""; isNear: pin.isNear; scale: pin.size; side: pin.x }
}
