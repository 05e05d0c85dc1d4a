import Cardhunter

VenuePin {
  id: pin
  body: look.body
  plate: look.plate
  // Distant pins have no name, because the names would overlap.
  VenuePinLook { id: look; name: pin.isNear || pin.z > 15 ? pin.title : ""; isNear: pin.isNear; scale: pin.size; side: pin.x }
}
