import Cardhunter

VenuePin {
  id: pin
  body: look.body
  StreetCard { id: look; scale: pin.size }
  onShown: {
    look.wait = 350 * (parent.children.length % 4);  // the cards pop up one after the other
    look.clips.Play("Map_Card_PopUp");
  }
}
