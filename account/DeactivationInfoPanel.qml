import Account
import Ui

TermsOfUseView {
  Page {
    title: "DEACTIVATING YOUR ACCOUNT"
    LongText {
      text: "<b>What happens</b>
You're signed out on all devices, and others can't find you anymore. You keep your cards, packs and coins, but your trades and auctions go on.

<b>Coming back</b>
Just sign in, and your account is active again.

<b>Guests</b>
Guests have no way to sign in again. Sign up first, or you'll lose your cards."
    }
  }
}
