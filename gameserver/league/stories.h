#pragma once

// Templates for the newspaper's articles. The names in braces are placeholders, which news.cpp fills in.
struct Story {
  const char *headline, *text;
};

// A story about a game, with the range of winning margins that it fits. {Winners} and {Losers} are the names
// of the teams. The game was in the city {home}, and the visitors came from {away}. {star} is the winning
// team's top scorer, with the last name {last}, who scored {points} points.
struct GameStory : Story {
  int minMargin, maxMargin;
};

constexpr GameStory kGameStories[] = {
    {{"{Winners} win by a whisker, {Losers} demand a shave",
      "The buzzer and the ball argued about who got there first. The refs watched the replay eleven times, "
      "twice just for fun, and ruled for the ball. {star} had shot it with his eyes closed. \"I know where "
      "it lives,\" he said of the basket."},
     1,
     2},
    {{"It's raining threes in {home}, and the {Losers} forgot their umbrellas",
      "{star} scored {points} points and was asked at halftime to leave some for the others. He left four. "
      "The arena roof has since been inspected and is said to be watertight."},
     19,
     31},
    {{"{last} apologizes to the rim, the rim forgives",
      "For a while, nothing would fall. Then {star} was seen whispering to the rim, and his next seven shots "
      "went in. What he said stays between the two of them. The {Losers} have asked for a translation."},
     3,
     7},
    {{"{last} has {points}, the {Losers} have questions",
      "They put one man on him, then two, then a very tall one. {star} thanked each of them by name and "
      "scored. The {Losers} go home with a lesson they would gladly have traded for a win."},
     9,
     17},
    {{"The {Losers} were here, witnesses claim",
      "Their shoes squeaked, their name was on the scoreboard, and somebody ate the orange slices. On the "
      "court, though, it was all {Winners}. {star} sat out the fourth quarter with an ice cream cone."},
     24,
     36},
    {{"{Losers} enjoy 47 minutes, {Winners} prefer the 48th",
      "A basketball game has a lot of minutes, and the {Losers} looked good in most of them. {star} took the "
      "last one. Statisticians call it unfair. {home} calls it Thursday, whatever day it is."},
     1,
     4},
    {{"{Winners} bench puts its seats up for sale",
      "Everybody got to play, and the mascot was warming up. \"I had nobody left to yell at,\" the coach "
      "complained. {star} led the way with {points} points and the loudest socks."},
     14,
     23},
    {{"Defense wins championships, {Winners} win anyway",
      "Neither team was seen defending anything but its opinions. In the end, {star} had {points} points, "
      "the scoreboard had a headache, and {away} had a long ride home."},
     4,
     9},
    {{"{Winners} beat the {Losers}, take the silverware",
      "Visitors are asked to wipe their feet in {home}. The {Winners} wiped the floor. {star} even walked "
      "out with a ball under his jersey. It has been returned, signed."},
     12,
     22},
    {{"Lights go out in {home}, {last} goes off",
      "For eleven seconds the arena was dark, and when the lights came back on, the {Winners} had two more "
      "points. Nobody saw a thing. {star} scored {points} in all, most of them in front of witnesses."},
     3,
     8},
    {{"{Losers} change the game plan, {Winners} change the score",
      "There was a Plan A, a Plan B and, at halftime, a folded napkin. {star} read none of them and scored "
      "{points} points. The napkin will be auctioned off for charity."},
     10,
     19},
    {{"Free throws are free, the {Losers} still can't afford them",
      "Fourteen attempts, four makes, one broken clipboard. The {Winners} sank theirs politely, one after "
      "the other, and {star} finished with {points}. The {Losers} practice tomorrow at 6 a.m. At the line."},
     2,
     6},
    {{"{points} points for {last}, double espresso for Grandma",
      "{star} filled up the stat sheet, and in row three, his grandmother filled up her cup. Both were in "
      "top form. \"He still doesn't eat enough,\" said the tougher critic of the two."},
     8,
     15},
    {{"{Winners} and {Losers} share everything but the win",
      "They shared the ball, the bruises and, since there was only one, the towel. Then {star} remembered "
      "why he had come. {points} points later, the friendship was on hold until the showers."},
     5,
     11},
    {{"{home} keeps score, gives up at 90",
      "The man who runs the scoreboard is a volunteer with a bad back. By the fourth quarter, he was just "
      "nodding. {star} scored {points} and carried the ladder out himself."},
     22,
     33},
    {{"{Losers} oversleep, show up in the second half",
      "Their bodies were on the court from the opening tip. The part of them that plays basketball got there "
      "after halftime, looked at the score and sighed. {star} had been up since five."},
     11,
     18},
    {{"One shoe, {points} points: {last} limps to glory",
      "He lost the left one early in the third quarter and never found the time to go back for it. A kid in "
      "the front row has it now. {star} says he can keep it, as long as he keeps the smell to himself."},
     2,
     8},
    {{"{Losers} file a protest: the basket was too round",
      "The league measured the basket. It was just as round as the one at the other end, where {star} had no "
      "complaints. The {Winners} offered to swap baskets and win again."},
     13,
     21},
    {{"{Winners} own the glass, {Losers} keep the floor",
      "When the {Winners} go up for a rebound, they seem to come down later than other people. {star} says "
      "the view is nice up there. You could see {points} points from there."},
     7,
     14},
    {{"Nobody leaves early in {home}, and nobody sits",
      "There were six timeouts in the last two minutes, and the referee changed his mind once. {star} ended "
      "it from a spot where coaches yell \"No!\" This one yelled \"No, no, yes!\""},
     1,
     3},
    {{"{Losers} coach draws up a play, wins an art prize",
      "Critics praise the bold use of arrows. On the court, it led to a steal for the {Winners}, as did the "
      "next four. {star} would like a print."},
     16,
     26},
    {{"{last} passes and passes, then runs out of friends",
      "By the third quarter, he had passed to everybody twice, and they were tired of scoring. So {star} did "
      "it himself, for {points} points, and looked almost embarrassed. So did the {Losers}."},
     6,
     13},
    {{"{Winners} hold on, mostly to the {Losers}",
      "It was that kind of night: elbows, knees, and a discussion about how far a jersey stretches. {star} "
      "scored {points} points and made a new friend in the trainer's room."},
     2,
     5},
    {{"Big night for the {Winners}, early night for the {Losers}",
      "By halftime, the {Losers} were looking at the exit, and by the third quarter at the bus schedule. "
      "{star} waved. He had {points} points and a free hand."},
     21,
     30},
    {{"A tale of two halves, and the {Winners} liked both",
      "They ran in the first, walked in the second, and it came out the same. {star} took {points} points "
      "with him and left the rest in {home}, for next time."},
     12,
     20}};

// One story per team, ordered by team ID.
constexpr Story kTeamStories[] = {
    {"Comets promise to be back in under 76 years",
     "River City loves its team, and the team knows what people say about comets. \"We're the reliable "
     "kind,\" the captain explained. The new practice schedule has them back on the court every morning at "
     "nine. Tail included."},
    {"Herons practice on one leg, opponents fall over",
     "It looks odd, and the trainer has left the room. But ever since Harbor Point started shooting free "
     "throws on one leg, their hands have been steady, and their knees have had stories to tell. Fishing is "
     "allowed on Sundays."},
    {"Anvils unveil new trophy case, floor holds its breath",
     "Iron Valley's fans built the new trophy case themselves, out of whatever was lying around the mill. It "
     "weighs two tons and has been set down exactly once. There's nothing in it yet, which the movers "
     "appreciated."},
    {"Owls ask for later games, and a mouse",
     "The numbers are clear: Cedar Hollow wins after 9 p.m. and yawns at noon. The league has received a "
     "letter about it, written at 3 a.m. in very neat handwriting. The mouse is for the mascot."},
    {"Mantas spread out, take up the whole hotel",
     "Sunport believes in spacing, on the court and off. On the last road trip, every player booked two beds "
     "and slept across both. Opponents looking for a gap between them are advised to bring a boat."},
    {"Glaciers pick up the pace: six feet a year",
     "Northgate is proud of taking its time. The ball crosses half-court when it's ready, and whatever is in "
     "the way gets moved, slowly, into the next valley. \"We're not slow,\" says the coach. \"We're "
     "certain.\""},
    {"Foxes deny everything, return most of it",
     "Fourteen steals in one night, and afterward a clipboard, two whistles and a visitor's sandwich were "
     "missing in Copper Bay. The team knows nothing about a sandwich. It was chicken, and very good, the "
     "team hears."},
    {"Otters hold hands during timeouts, lose nobody",
     "At Lake Marrow, nobody drifts off anymore. What started as a joke on the bench is now a rule: during "
     "timeouts, they link arms. Since then, they've lost a few games, but no players. Scientists call it "
     "adorable."},
    {"Gargoyles refuse to leave the roof",
     "Stonebridge has the best shot blockers in the league, and nobody has ever seen them come down. "
     "Deliveries are left at the gutter. When it rains, they grin. When you drive to the basket, they grin "
     "too."},
    {"Geckos climb the standings, the walls and the bus",
     "Palm Hollow is on its way up, and it's hard to get the team to stop. The janitor has found handprints "
     "above the scoreboard. A glove company wants to talk to them. So does the fire department."},
    {"Swifts haven't landed in nine days",
     "Skyline plays so fast that the camera has asked for a day off. They eat on the run and sleep on the "
     "fast break. \"You can rest when you have a nest,\" says the coach, checking a slower man's watch."},
    {"Stags stuck in the door again, locker room gets a wider one",
     "Pride has its price in Redwood, where nobody will take off the antlers. After the third carpenter, the "
     "team gave in. The new door is thirteen feet wide and opens to its own applause."},
    {"Corsairs board the team bus, find out it's theirs",
     "Old habits die hard in Saltwater. They came over the roof on ropes and had taken the driver prisoner "
     "before somebody recognized the seat covers. The treasure, a bag of oranges, was divided by rank."},
    {"Salamanders walk through fire, complain about the carpet",
     "The new player introductions in Ember Hills come with six-foot flames. The players don't mind. They "
     "asked for more. The arena's carpet is now a fond memory, and the front row gets marshmallows."}};

// {player} is a player's full name, {last} their last name, {Team} their team, and {city} the team's city.
constexpr Story kPlayerStories[] = {
    {"{last} takes a thousand shots a day, neighbors move out",
     "He starts at five, and he starts with a dribble. {player} says a good jump shot takes patience. The "
     "family next door ran out of it and moved to the country, where they miss the rhythm."},
    {"Where does {last} buy his shoes? Not here",
     "No store in {city} has his size, and the shoemaker works from boat plans. {player} has a sense of "
     "humor about it. His old pair is on display at the park pond, where two ducks have moved in."},
    {"{last} signs everything, including a parking ticket",
     "After practice, {player} signed for two hours: balls, cards, a cast, a surprised dachshund. The ticket "
     "is now worth more than the fine. The officer has framed it."},
    {"Ten questions for {last}, nine answers",
     "Favorite food? \"Second breakfast.\" Toughest opponent? \"Stairs.\" Best memory? \"The next game.\" "
     "What goes through his mind when the ball leaves his hand? {player} just smiled for a while, then asked "
     "for the check."},
    {"{last} learns to knit, the {Team} all get hats",
     "It relaxes his fingers, says {player}, and keeps everybody's ears warm on the bus. The first hats ran "
     "small. The latest ones have holes for headphones and a number on the back."},
    {"\"I was the short one,\" says {last}, ducking through the door",
     "As a boy, {player} was put in the front row of every class photo, then in the back, and then out of "
     "the frame. Today, the {Team} build their offense around him. That takes a lot of room."},
    {"Elevator loses to {last}, wants a rematch",
     "Eleven floors, forty-one seconds. It was a bet over dessert, and {player} wasn't about to lose a pie "
     "to a machine. The elevator has since been inspected and is back in training."}};

// {group} is a sub-collection of {collection} with {count} cards. {player} is on its best card, and plays in
// {city}.
constexpr Story kCardStories[] = {
    {"{group}: {count} cards and no excuse to go to bed",
     "The new set from {collection} is now in packs, and {city} reports the first sore thumbs. {player} is "
     "in it, too. He pulled his own card from his own pack and has asked himself for an autograph."},
    {"Who's missing from your {group} set?",
     "There are {count} cards, and everybody seems to be missing just one. It's never the same one, which is "
     "what trading is for. Rumor has it that {player} hides at the bottom of the box. Rumor buys a lot of "
     "boxes."},
    {"{player} sees his card, asks for better stats",
     "The makers of {collection} were patient with him. They explained what the five stats mean, and that "
     "humor isn't one of them. He is now the proud owner of the whole {group} set: {count} cards, one of "
     "them slightly kissed."},
    {"{group}: so bright that the album needs curtains",
     "The printers of {collection} had ink left over and no supervision. The result is {count} cards you can "
     "find in the dark. {player}'s mother keeps hers on the nightstand and saves on the electric bill."},
    {"First complete {group} set spotted in the wild",
     "A collector from {city} added the last of {count} cards at breakfast, stood up, sat down and told the "
     "cat. The cat had been {player}'s biggest fan all along and took it calmly."},
    {"Experts hang up {group}, fight over the nail",
     "A committee of three met to hang {collection} and argued all day. Left to right? By rank? {player} in "
     "the middle? The {count} cards waited in their sleeves and held their value."}};

// One of these stories and one of the next ones name a promo code (see account.cpp). Their positions make
// sure that there is always such a story in the newspaper, but never more than two.
constexpr Story kLeagueStories[] = {
    {"Typo on 9,000 ticket stubs pays off for fans",
     "They were supposed to say TIP-OFF, but the printer forgot the hyphen, and now it's a promo code. Enter "
     "TIPOFF under PROMO CODE in the settings, and you'll find some coins in your account. The printer got a "
     "talking-to, then a raise."},
    {"Refs get louder whistles, dogs show up in four cities",
     "The new model reaches the upper deck, the parking lot and, as it turns out, the kennels. Play was "
     "stopped for six minutes, and a spaniel grabbed two rebounds. The league thanks everybody who threw him "
     "a treat."},
    {"The ball stays round, committee rules after nine hours",
     "There were other ideas. A task force brought samples, and one of them rolled away on its own. In the "
     "end, the old shape won, eleven votes to one. The one was for lunch."},
    {"Halftime should be called \"nacho time,\" survey suggests",
     "Four out of five fans don't know what happens on the court at halftime, and three of them don't know "
     "what happens the rest of the time. The league will keep the name and add a window to the concession "
     "stand."},
    {"Lost and found: one tooth, two drums, a best man",
     "The arenas have finally cleaned out their closets. Items can be claimed with proof of "
     "ownership. The best man would like to know how the wedding went."},
    {"Mascots hold a summit, nobody can hear a word",
     "Fourteen foam heads met behind closed doors, after the doors had been taken off to let them in. The "
     "official statement was a dance. The owl abstained. It was asleep."},
    {"New rule: no more than one miracle per quarter",
     "Too many late threes have worn out the league's nerves, and two of its defibrillators. From now on, a "
     "player who wants to shoot from the parking lot has to ask first. Asking counts as a miracle."}};

constexpr Story kCollectorStories[] = {
    {"Three spare centers for one good night's sleep",
     "That was the offer on the trading floor, and it was gone within a minute. Advice from the veterans: "
     "look at what the other side needs, not at what you want to get rid of. And never trade hungry."},
    {"He only wanted to open one pack",
     "It was Monday, it was raining, and the pack was free. By Wednesday, he knew every team's third-string "
     "guard. Friends describe him as happier and harder to reach. His album has its own shelf, and a lamp."},
    {"Auction ends at 4 a.m., so does the marriage counseling",
     "Both of them were bidding, neither knew it, and the price was remarkable. The card now hangs in the "
     "kitchen. They say they've never talked so much. Pro tip: check who else is bidding."},
    {"Nacho reveals promo code, fan eats the evidence",
     "The cheese clearly spelled COURTSIDE, say three witnesses. They entered it under PROMO CODE in the "
     "settings and were VIPs by halftime. The man with the nacho was offered a napkin. It was blank, both "
     "sides."},
    {"Grandma cleans up at the card show",
     "She brought cookies, she brought a magnifying glass, and she brought grown men to the brink of tears. "
     "\"It has a little crease, dear,\" she said, forty times. She went home with a full set and an empty "
     "cookie jar."},
    {"Put your best card in the window, says the burglar",
     "He's retired and gives advice now. A showcase brings visitors, visitors bring offers, and an offer "
     "costs nothing to read. Anything you never want to part with goes in the vault. He tried to crack it. "
     "It held."},
    {"Study: people with doubles have more friends",
     "If you have two of the same card, you have a reason to talk to somebody. Researchers followed a "
     "hundred collectors for a year and were finally told to trade or go home. Half of them stayed."}};
