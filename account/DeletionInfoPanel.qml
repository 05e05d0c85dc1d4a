import Account
import Ui

TermsOfUseView {
  Page {
    title: "DELETING YOUR ACCOUNT"
    LongText {
      text: "<b>What happens</b>
Your account is removed at once: your name, your e-mail address, your messages, your wishlist and your friendships. Your cards leave the league.

<b>On this device</b>
Your session, your settings and your pictures are deleted too.

<b>No way back</b>
A deleted account can't be restored, and what you bought for it is not refunded. If you only need a break, deactivate your account instead."
    }
  }
}
