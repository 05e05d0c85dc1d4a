import Account
import Ui

TermsOfUseView {
  Page {
    title: "DEACTIVATING YOUR ACCOUNT"
    LongText {
      text: "<b>What happens</b>
You are signed out everywhere, and others no longer find you in their lists. Your cards, packs and coins stay as they are and wait for you.

<b>Coming back</b>
Sign in as usual, and your account is active again.

<b>Guests</b>
A guest has nothing to sign in with. Sign up first, or you will not find your cards again."
    }
  }
}
