import Cardhunter

VenuePin {
  id: pin
  body: look.body
  StreetCard { id: look; scale: pin.size }
  onShown: look.clips.Play("Map_Card_PopUp")
}
