import Cardhunter

VenuePin {
  id: pin
  cardArea: look.cardArea
  nameArea: look.nameArea
  // Distant pins have no name, because the names would overlap.
  VenuePinLook {
    id: look
    name: pin.isNear || pin.z > 15 ? pin.title : ""
    isNear: pin.isNear
    size: pin.size
    screenX: pin.x
  }
}
