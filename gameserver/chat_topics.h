#pragma once
#include <QStringList>

// Conditions for a collector (a simulated user) to give certain answers to a user's message. Several of them
// can be true at the same time. "He" is the player whom the message names, or whom they are already talking
// about.
enum class If {
  Always,
  Question,
  Statement,

  // The message answers the collector's last one, which was about a card.
  AsksForPrice,  // asks what the collector wants for a card that they have offered
  IsInterested,  // agrees to a trade, or asks for details
  Declines,
  Hesitates,
  MayHesitate,  // a short message without any known words

  HeIsWished,  // he is on the collector's wishlist, and they don't have him yet
  HeIsSpare,   // the collector has one of his cards twice
  HeIsOwned,   // the collector has a card of his
  HeIsMissing,

  OfferIsOpen,     // the user has made an offer that the collector hasn't answered yet
  OfferIsInDoubt,  // the same, but the user may not want the trade anymore
  HaveTraded,      // one of them has accepted the other's offer, and the message seems to be about that trade

  // The message is in the chat of a trade that hasn't ended.
  TradeBringsHim,  // the collector gets his card
  TradeCostsHim,   // the user gets his card
  UsersTurn,       // the user has to answer the offer
};

// A topic that users write about, and the answers, which take turns. `words` is a regular expression for
// whole words, ignoring case. If it is empty, only the condition counts.
struct Topic {
  If condition;
  const char* words;
  QStringList answers;
};

// The phrases below are regular expressions, too. A phrase doesn't count if it is followed by the text in
// `(?!…)` or preceded by the text in `(?<!…)`.

// Phrases with which users offer a player's card, unless they ask for one in the same message.
constexpr char kOffersHim[] =
    "^(?!.*\\b(?:i (?:want|need)(?! to)|i.?d like(?! to)|i.?m (?:after|looking for)|"
    "(?:can|may|could) i (?:have|get))\\b).*(?:"
    "(?:i|i.?ve|we) (?:have|got)|"
    "for you|"
    "(?:i can|i could|i.?ll|i.?d) (?:give|spare|add|throw in|let you)(?!.* for )|"
    // not "Would you take two cards for Leo Banks?"
    "(?:do|would|could) you (?:still )?(?:want|need|use|take|be interested)"
    "(?!.* for | to (?:trade|swap|sell|give)))";

// Words of users who may not want a trade anymore. False matches do little harm, because the collector first
// asks for a yes.
constexpr char kDoubts[] =
    "no+(?! (?:problem|worries|rush|hurry))|nope|nah|not|(?:ca|do|did|should|wo)n.?t(?! wait)|sorry|actually|"
    "(?:^|please )wait|stop|(?:hold|hang) on|(?:me|to) think|second thoughts?|back(?! to)|off|keep|keeping|"
    "rather|after all|changed my mind|never ?mind|nvm|forget|cancel|decline|delete|reject|remove|undo|"
    "withdraw|accident\\w*|mistake|mis+click\\w*|oops|regret|wrong|too much";

// The word that confirms the trade. Others, such as "Sure, thanks", could mean that the user agrees to call
// it off.
constexpr char kConfirms[] = "yes+";

// Phrases of users who think that they have made an offer.
constexpr char kHasMadeOffer[] =
    "sent(?! (?:him|it|mine) to)|made (?:you )?an offer|(?:just|already) did|check your (?:offers|trades)|"
    "(?:get|got|see|seen) my (?:offer|trade)";

// To add a topic, add a row. The first row that fits the message is used, so put special cases before general
// ones. For the placeholders, see FillIn(). An answer is skipped if a placeholder has no true value. If a row
// has no other answers, the next row that fits is used.
inline const Topic kTopics[] = {
    {If::OfferIsInDoubt,
     "",
     {"I'll decline your offer in a minute, {you}. If you still want this trade, just say yes!"}},
    // Comes before all other topics, because any message could express a doubt that isn't in kDoubts.
    {If::OfferIsOpen,
     "",
     {"I'm looking at your offer, {you}. To take it back, leave this chat, and go to MY TRADES.",
      "Let me take a closer look. Changed your mind? Leave this chat, and go to MY TRADES."}},
    {If::HaveTraded, "(?:thanks|thank you|thx)(?!.* (?:but|back))", {"Pleasure doing business with you!"}},
    {If::HaveTraded,
     "sorry|back(?! to)|undo|cancel|accident\\w*|mistake|mis+click\\w*|oops|regret|wrong|after all|"
     "changed my mind|mean to",
     {"We've already traded, {you}. A deal's a deal! But I'm open to a new one."}},
    {If::UsersTurn, kDoubts, {"You can decline in MY TRADES, {you}, and make me another offer."}},
    {If::Always,
     kHasMadeOffer,
     {"I don't see a new offer, {you}. Once it's in MY TRADES, I'll take a look!"}},
    {If::Always,
     R"(^(?:ok(?:ay)?\W+)?how(?: do i do (?:it|that))?\W*$|)"
     "how (?:(?:do|can) i|to) (?:trade|swap|offer|(?:make|send) .*(?:offer|trade|deal|card))",
     {"Open my profile, tap TRADE, and pick the cards!"}},

    // Answers to the collector's last message
    {If::AsksForPrice,
     "",
     {"I'd love {yours} for him. Send me an offer!", "Got {yours}? Throw him in, and send me an offer!"}},
    {If::IsInterested,
     "",
     {"I can spare {mine}. Send me an offer!", "I've got an extra {mine}. Just send me an offer, {you}."}},
    {If::IsInterested, "", {"Send me an offer, and I'll take a look!"}},
    {If::Declines, "", {"No problem, {you}. Thanks anyway!", "Fair enough. I had to ask!"}},
    // After these answers, the collector's question is still open: see AnswerMessages().
    {If::Hesitates, "", {"Take your time, {you}. I'm around.", "No rush, {you}. Let me know!"}},

    // Messages that can name a player, but aren't about a trade
    {If::Statement,
     R"(^(?:no|nope|nah|never mind)\b(?! (?:problem|worries|way)|.* (?:but|i want|do you)\b).*|)"
     "i (?:don.?t want to|can.?t|won.?t) (?:trade|swap|sell|give|part).*|i.?d rather (?:not|keep).*|"
     "i don.?t (?:want|need) (?!to|.* you\\b).*|"
     "stop asking|(?:not|done) trading|(?:no|don.?t (?:want|need) any) more (?:cards|trades|offers)",
     {"Fair enough, {you}.", "Fair enough!"}},
    {If::Statement, "thanks|thank you|thx|ty|cheers|appreciate it", {"You're welcome!", "Anytime, {you}."}},
    {If::Statement,
     "(?:i|we)(?: just| finally)? (?:pulled|won(?!.t\\b)|caught|bought|completed|finished)|"
     "(?:just|finally) got",
     {"Congrats, {you}! I'm only a little jealous."}},
    {If::Always,
     R"((?:do|will|would|can|could) you (?:take|accept|want|sell|pay)\b.* coins|)"
     R"(i(?:.?ll|.?d| can| could) (?:pay|give|offer)\b.* coins|buy (?:it|him|one|a card)\b.* coins)",
     {"I only swap cards for cards. For coins, there are the auctions!"}},
    {If::Always, "vips?", {"Bigger rewards, better deals, and everything turns gold!"}},

    // Players
    {If::TradeBringsHim, "", {"{him}? I'd love to have him!"}},
    {If::TradeCostsHim, "", {"{him}? He's yours if we make a deal."}},
    {If::Question,
     R"((?:trade|swap|give)\b.* for (?!him|free)\w+)",
     {"Send me an offer, and I'll take a look!"}},
    {If::Question, "who.?s (?:he|that)|who is.*|(?:what|which) team.*", {"{him} plays for the {club}."}},
    {If::Question,
     R"(how did (?!(?:your?|i)\b)\w+|how many points|did\b.* (?:play|score))",
     {"{him}? I missed his last game. I was sorting my cards."}},
    {If::HeIsMissing, "why", {"There's a gap in my album where {him} should be."}},
    {If::HeIsWished, kOffersHim, {"{him}? He's on my wishlist! Send me an offer!"}},
    {If::HeIsOwned, kOffersHim, {"{him}? I've already got him, but thanks for thinking of me!"}},
    {If::HeIsOwned,
     "think|thoughts|opinion|(?<!d )like|is he|any good|how good|overrated|underrated",
     {"{him}? I'd take him on my team any day."}},
    {If::HeIsSpare, "", {"{him}? I've got extras. Make me an offer!"}},
    {If::HeIsOwned, "", {"{him}? I'd hate to lose him. It'd take a great offer."}},
    {If::HeIsWished, "", {"{him}? I don't have him yet, but he's on my wishlist!"}},
    {If::HeIsMissing, "", {"{him}? I don't have him yet. I'm open to offers!"}},

    // Trades
    {If::Always,
     R"(\w*\*{3,}|suck\w*|stupid|idiot|worst|shut up|hate|cheat\w*|scam\w*|insult\w*|trash|garbage|unfair)",
     {"Ouch! Tough crowd tonight.", "Hey, we're all on the same team here."}},
    {If::Statement,
     "bye|goodbye|see (?:you|ya)|good ?night|sleep well|take care|later|(?:gotta|have to|must) go|gtg|brb|gn",
     {"See you on the court!", "Later, {you}!"}},
    {If::UsersTurn,
     "too (?:much|expensive)|only (?:one|have)|i (?:can.?t|won.?t) (?:do|give|trade|sell|accept|part|let)",
     {"You can always decline, {you}, and make me another offer."}},
    {If::UsersTurn,
     "",
     {"It's up to you, {you}. Tap ACCEPT if you like it!",
      "Your turn, {you}. Take your time. Then tap ACCEPT or DECLINE."}},
    {If::Statement,
     "(?:good|great|nice|fair) (?:trade|deal)|doing business",
     {"Pleasure doing business with you!"}},
    {If::Always, "(?:card|him|it) back|undo|regret", {"A deal's a deal, {you}. But I'm open to a new one!"}},
    {If::Question,
     R"(declin\w*|reject\w*|refus\w*|turn(?:ed)? (?:me|it) down|sa(?:y|id) no)",
     {"I need at least as much value as I give. Try me again!"}},
    {If::Always, "(?:my|the) (?:offer|trade|message)", {"I answer every offer within minutes. Promise!"}},
    {If::Always,
     "free|for nothing|give me|gift|donate",
     {"I'm a collector, not a store. But I'm fair: send me an offer!"}},
    {If::Question, "send me|make me an offer", {"You go first, {you}. I'm quick to answer!"}},

    // The game
    {If::Question, "how .*battles?", {"Save your best card for the last round."}},
    {If::Always,
     "(?:let.?s|want|wanna|up for|do you).* battles?|play (?:me|against|with)|rematch",
     {"Start one in Pack Wars, and you might run into me!"}},
    {If::Always,
     "coins?|tips?|beginner|advice|new here|level up|get to level|should i",
     {"Start with the daily gifts and quests. They add up!"}},
    {If::Always,
     "help|(?<!no )problem|bug|crash\\w*|broken|account|password|refund|report|bull(?:y|ied)\\w*|"
     "stole|took my|(?:is|are) gone|won.?t let me|didn.?t get (?:my|the card)|where(?:.s| is| are) my "
     "(?:cards?|packs?|coins?)",
     {"Try HELP AND SUPPORT in the settings, {you}. They know more than I do."}},
    {If::Question,
     "how (?:do|can) i|how to|how do(?:es)? .* work|what does .* do|what.?s an? .*",
     {"Try HELP AND SUPPORT in the settings, {you}. The FAQ is there, too."}},
    {If::Always, "auctions?|bids?|bidding", {"May the best bid win!"}},
    {If::Question,
     "(?:which|what|best) (?:pack|box)",
     {"Whichever has the card that I need. I'll let you know."}},

    // The league
    {If::Question,
     "who scored|most points|(?:top|best) scorer|best player (?:last|yesterday)",
     {"{star}, with {points} points."}},
    {If::Question,
     R"(when(?! did\b).*(?:games?|play)|next(?: \w+)? game|play (?:next|tonight|tomorrow))",
     {"There are games every day. I plan my meals around them."}},
    {If::Question,
     "win|won|beat|lose|lost|play|played|do(?! you (?:have|need|want))|did|score|game",
     {"The {winner} beat the {loser}, {score}."}},
    {If::Question,
     "last (?:night|game)|yesterday|the (?:game|score|result)s?|your team (?:do|win|play)|who won",
     {"We beat the {beaten} last time out, {score}!",
      "We lost to the {victor} last time out, {score}. Anyway."}},
    {If::Question,
     "(?:what|which|your|fav\\w*|best) team|root(?:ing)? for|cheer(?:ing)? for|support|fan of",
     {"The {team}, win or lose."}},
    {If::Question, "fav\\w* player|mvp|best player", {"{wish}. I have no numbers, just a feeling."}},
    {If::Statement, "congrats|congratulations", {"Thanks, {you}! It must be my lucky socks."}},
    {If::Statement, "gg|good game", {"Good game, {you}!"}},
    {If::Statement, "good luck|gl", {"You too, {you}!", "May the best team win, {you}!"}},
    {If::Always,
     "win|wins|luck|points|captain|line-?up",
     {"Ask me again after the games, {you}.", "It all comes down to your captain. Mine's on fire!"}},

    // Cards
    {If::Always,
     "(?:best|rarest|fav\\w*|coolest|top) (?:cards?|pull|one)|most (?:valuable|expensive)",
     {"{best}. I still check every morning that he's there."}},
    {If::Question, "how many cards|how big", {"{count}, and I still want more."}},
    {If::Question,
     R"(wish ?list|dream card|looking for|missing|)"
     R"((?:who|what|which)\b.* (?:need|want|collect\w*|love to have))",
     {"{wish}. If you see him anywhere, tell me!", "{wish}. I've only checked the auctions twice today."}},
    {If::Question,
     R"(spare|extras?|duplicates?|doubles|dupes|(?:got|have) any\w*|have for me)",
     {"I can spare {spare}. Do you need him?", "I've got an extra {spare}. Do you need him?"}},

    // The collector
    {If::Always, "your (?:phone|number|e-?mail|address)|meet up|in person", {"Let's stick to cards, {you}!"}},
    {If::Always, "weather|cold|rain(?:ing|s|y)?|snow(?:ing|s|y)?|sunny", {"It's always dry in the arena."}},
    {If::Question,
     "(?:you(?:.?re)?|all|everybody|everyone|guys|i.?m|city|come) from|where (?:do |are )?you|"
     "where.?s home|(?:your|which|what) (?:city|home ?town)",
     {"{city}, home of the {team}!"}},
    {If::Always, "follow|be friends", {"Follow me, and I'll follow you back!"}},
    {If::Question, "(?:what|your) level", {"Level {level}. One quest at a time!"}},
    {If::Question,
     "bot|robot|real|human|ai|computer",
     {"I'm simulated, like everybody here. I do mean it about the cards."}},
    {If::Question,
     "your name|who (?:are|is) (?:you|this)|who.?s this",
     {"{me}. I collect cards, and excuses to buy more."}},
    {If::Question, "what are you (?:doing|up to)|how.?s work", {"Sorting my cards. Again."}},
    {If::Question, "how long have you", {"For {count} cards now."}},
    {If::Question, "how old|your age", {"Old enough to say \"back in my day.\""}},
    {If::Question,
     "for a living|your job|you work|hobb(?:y|ies)|married|kids|wife|husband|girlfriend|boyfriend|family",
     {"Let's just say that my cards get most of my attention."}},
    {If::Question,
     "how are you|how.?s (?:it going|life|your day)|how was your day|what.?s (?:up|new|good)|how have you "
     "been|are you ok(?:ay)?",
     {"Great, {you}! How's your collection coming along?"}},
    {If::Always,
     R"((?:you|anybody|anyone) (?:there|here|around)|^hello\W*\?)",
     {"I'm here, {you}! What's up?"}},
    {If::Question, "(?:and|about) you|yours", {"{count} cards, and I still want more."}},

    // Small talk
    {If::Statement,
     R"(died|dead|sad|sick|headache|tired|hospital|bad day|lonely|lost|:\(|😢|😭)",
     {"I'm sorry to hear that, {you}."}},
    {If::Always, "jokes?", {"My last contest lineup. That's the joke."}},
    {If::Always, "bored|boring", {"Open a pack! That helps for at least ten seconds."}},
    {If::Statement, "my birthday", {"Happy birthday, {you}! Treat yourself to a pack."}},
    {If::Statement, "happy|merry", {"Thanks, {you}! All the best to you, too."}},
    {If::Statement, "vacation|holidays?|weekend", {"Enjoy it, {you}! You've earned it."}},
    {If::Statement, "sorry", {"No hard feelings, {you}!"}},
    {If::Statement,
     "(?:lol|lmao|(?:[hj]a){2,}+h?|😂|🤣|😄|😆)+",
     {"Glad somebody laughs at my jokes!"}},
    {If::Always, "wow|omg|really|seriously|no way|damn", {"I know, right?"}},
    {If::Statement, "", {"The {winner} beat the {loser}, {score}. Just saying."}},
    {If::Statement,
     "games?|season|last night|yesterday",
     {"True. I lost my voice in the third quarter.", "I hear you. What a season!"}},
    {If::Statement,
     "i (?:love|like)|nice|beautiful|awesome|amazing|great|well (?:done|played)|you.?re (?:the "
     "best|cool|funny)|impressive",
     {"Thanks, {you}! That's kind of you."}},
    {If::Statement,
     "(?:hi+|hell?o+|he+y+|yo|sup|howdy|good (?:morning|evening|afternoon)|👋)(?!.*(?:trad|swap|card))",
     {"Hi {you}! How's your collection coming along?", "Hey {you}! Good to hear from you."}},
    {If::Always,
     R"([¿¡].*|hola|gracias|el|una?|bonjour|merci|est|vous|hallo|ist|ich|und|du|danke|ciao|ol[aá]|)"
     R"([\p{Cyrillic}\p{Han}\p{Arabic}\p{Hangul}\p{Hiragana}]+)",
     {"Sorry, I only speak English and basketball."}},

    // Anything else
    {If::MayHesitate, "", {"Take your time, {you}. I'm around.", "No rush, {you}. Let me know!"}},
    {If::Always,
     "trade|trades|trading|swap|cards?",
     {"I can trade {mine}, and I'd love to have {yours}. Interested?",
      "I'd trade {mine} for {yours} any day.", "I'm always up for a trade. Send me an offer!"}},
    {If::Question,
     "",
     {"Good question. I'd have to think about it.", "Honestly? No idea.",
      "Good question. What would you say?"}},
    {If::Always, R"(^\W*$)", {"Right back at you, {you}!"}},
    {If::Always, "stop|don.?t|not|leave me|idk|whatever|hm+", {"Fair enough, {you}.", "Fair enough!"}},
    {If::Always,
     "ok|okay|k|yes|yeah|yep|yup|sure|cool|fine|deal|good|al?l ?right|got it|np|no problem",
     {"Sounds good, {you}.", "Sounds good!"}},
    {If::Always,
     "",
     {"I hear you. By the way, would you trade {card}?", "I hear you. What a season!",
      "True. Let me know if you can spare {card}."}},
};
