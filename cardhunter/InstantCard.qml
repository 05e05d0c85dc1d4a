import Cardhunter

VenuePin {
  id: pin
  cardArea: card.tapArea
  StreetCard { id: card; scale: pin.size }
  onShown: {
    // staggers the animations, so that the cards pop up one by one
    card.delay = 350 * (parent.children.length % 4);
    card.clips.Play("Map_Card_PopUp");
  }
}
