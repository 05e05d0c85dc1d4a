import Account
import Ui

TermsOfUseView {
  Page {
    title: "DELETING YOUR ACCOUNT"
    LongText {
      text: "<b>What happens</b>
Your account is deleted right away: your name, email address, messages, wishlist and friends. Your cards are removed from the league.

<b>On this device</b>
Your session and profile pictures are deleted, too.

<b>No going back</b>
Deleted accounts can't be restored, and purchases aren't refunded. If you just need a break, deactivate your account instead."
    }
  }
}
