#pragma once

// What the league's paper has to tell. Names in braces are filled in by whoever grows an article from it.
struct Story {
  const char *headline, *text;
};

// A game, and by how much it was won: {Winners} of {home} beat the {Losers} of {away}, and {star}, called
// {last}, made {points} points.
struct GameStory : Story {
  int least, most;
};

constexpr GameStory gameStories[] = {
    {{"{Winners} win by a whisker, {Losers} demand a shave",
      "The buzzer and the ball argued about who was first. The referees watched it eleven times, twice "
      "for pleasure, and gave it to the ball. {star} had thrown it with his eyes shut. \"I know where it "
      "lives,\" he said "
      "of the basket."},
     1,
     2},
    {{"It rains threes in {home}, and the {Losers} forgot their umbrellas",
      "{star} made {points} points and was asked at half-time to leave some for the others. He left four. "
      "The roof of "
      "the hall has been checked since and is said to be watertight."},
     19,
     31},
    {{"{last} apologises to the rim, the rim forgives",
      "For three quarters nothing would fall. Then {star} was seen whispering to the iron, and the next "
      "seven shots "
      "went in. What he said stays between the two of them. The {Losers} have asked for a translation."},
     3,
     7},
    {{"{last} has {points}, the {Losers} have questions",
      "They tried one man on him, then two, then a very tall one. {star} thanked each of them by name and "
      "scored. The "
      "{Losers} leave {home} with a lesson, which they would gladly have exchanged for a win."},
     9,
     17},
    {{"The {Losers} were here, witnesses claim",
      "Their bus stood behind the hall, their names were on the board, and somebody ate the oranges. On the "
      "court, "
      "however, there were mostly {Winners}. {star} sat out the last quarter with an ice cream."},
     24,
     36},
    {{"{Losers} lead for 47 minutes, {Winners} prefer the 48th",
      "A basketball game has many minutes, and the {Losers} won nearly all of them. {star} chose the last "
      "one. "
      "Statisticians call it unfair; {home} calls it Thursday, whatever day it is."},
     1,
     4},
    {{"Bench of the {Winners} sells its seats",
      "All twelve of them played, all twelve scored, and the mascot was warming up. \"I had nobody left to "
      "be angry "
      "at,\" the coach complained. {star} led the list with {points} points and the loudest socks."},
     14,
     23},
    {{"Defence wins games, {Winners} win this one anyway",
      "Neither side was seen defending anything but its opinion. In the end {star} had {points} points, the "
      "scoreboard "
      "had a headache, and {away} had the long way home."},
     4,
     9},
    {{"{Winners} find the {Losers} at home, take the silver too",
      "Visitors are asked to wipe their feet in {away}. The {Winners} wiped the floor. {star} even carried a "
      "ball out "
      "under his jersey; it has been returned, signed."},
     12,
     22},
    {{"Lights go out in {home}, {last} goes on",
      "For eleven seconds the hall was dark, and when the lamps came back the {Winners} had two points more. "
      "Nobody "
      "saw anything. {star} made {points} in all, most of them with witnesses."},
     3,
     8},
    {{"{Losers} change the plan, the {Winners} change the score",
      "There was a plan A, a plan B, and after the break a folded napkin. {star} read none of them and made "
      "{points} "
      "points. The napkin is to be auctioned for a good cause."},
     10,
     19},
    {{"Free throws are free, the {Losers} still can't afford them",
      "Fourteen chances, four points, one broken clipboard. The {Winners} took theirs politely, one after "
      "the other, "
      "and {star} took {points}. {away} practises tomorrow from six in the morning. And from the line."},
     2,
     6},
    {{"A triple for {last}, a double for his grandmother",
      "{star} filled every column of the sheet, and in row three his grandmother filled her cup again. Both "
      "were in "
      "form. \"He still doesn't eat enough,\" said the more critical of the two."},
     8,
     15},
    {{"{Winners} and {Losers} share everything but the points",
      "They shared the ball, the bruises and, for want of a second one, the towel. Then {star} remembered "
      "why he had "
      "come. {points} points later the friendship was over until the showers."},
     5,
     11},
    {{"{home} counts the points, gives up at a hundred",
      "The man at the board is a volunteer and has a back. By the last quarter he only nodded. {star} had "
      "{points} of "
      "them, and carried the ladder away himself."},
     22,
     33},
    {{"Overslept: the {Losers} arrive in the second half",
      "Their bodies were on the court from the start. What plays basketball in them came after the break, "
      "looked at "
      "the score and sighed. {star} had been up since five."},
     11,
     18},
    {{"One shoe, {points} points: {last} limps to glory",
      "He lost the left one early in the third quarter and never found the time to go back for it. A boy in "
      "row one "
      "has it now. {star} says that he may keep it if he keeps the smell to himself."},
     2,
     8},
    {{"The {Losers} protest: the basket was too round",
      "The league has looked into it. It was as round as on the other side, where {star} got on with it very "
      "well. The "
      "{Winners} offered to swap baskets and win again."},
     13,
     21},
    {{"{Winners} win it in the air, {Losers} keep the floor",
      "Forty-nine rebounds went to {home}, where people seem to come down later than elsewhere. {star} says "
      "there is a "
      "nice view up there. {points} points could be seen from it."},
     7,
     14},
    {{"Nobody leaves early in {home}, and nobody sits",
      "Six times the lead changed in the last two minutes, and once the referee's mind. {star} put an end to "
      "it from a "
      "place where coaches shout \"no\". This one shouted \"no, no, yes\"."},
     1,
     3},
    {{"Coach of the {Losers} draws a play, wins an art prize",
      "Critics praise the bold use of arrows. On the court it led to a throw-in for the {Winners}, as did "
      "the next "
      "four. {star} would like to have a print."},
     16,
     26},
    {{"{last} passes and passes, then runs out of friends",
      "Eleven assists by the third quarter, and everybody was tired of scoring. So {star} did it himself, "
      "for {points} "
      "points, and looked almost embarrassed. The {Losers} were embarrassed, too."},
     6,
     13},
    {{"{Winners} hold on, mostly to the {Losers}",
      "It was that kind of evening: elbows, knees, and a discussion about jerseys and how far they stretch. "
      "{star} "
      "made {points} points and a new friend at the doctor's."},
     2,
     5},
    {{"Big night for the {Winners}, early night for the {Losers}",
      "By half-time the guests knew the way to the exit, and by the third quarter they knew the bus "
      "timetable. {star} "
      "waved. He had {points} points and a free hand."},
     21,
     30},
    {{"A game of two halves, and the {Winners} liked both",
      "In the first they ran, in the second they walked, and it came out the same. {star} took {points} "
      "points with "
      "him and left the rest in {home}, for next time."},
     12,
     20}};

// One for each team, in the league's order.
constexpr Story teamStories[] = {
    {"Comets promise to come back sooner than every 76 years",
     "River City had a good week, and the team knows what people say about comets. \"We are the reliable "
     "kind,\" the "
     "captain explained. The new training plan has them back on the court every morning at nine. Tail "
     "included."},
    {"Herons train on one leg, opponents fall over",
     "It looks odd, and the physiotherapist has left the room. But since Harbor Point practises free throws "
     "on one "
     "leg, the hand has grown calm and the knees have grown stories. Fishing is allowed on Sundays."},
    {"Anvils dropped on foot, foot recovering",
     "Iron Valley's new trophy cabinet is made by the fans themselves, from what lay around in the works. It "
     "weighs two "
     "tons and has been set down exactly once. There is nothing in it yet, which the movers appreciated."},
    {"Owls ask for later games, and a mouse",
     "The numbers are clear: Cedar Hollow wins after nine in the evening and yawns at noon. The league has "
     "received a "
     "letter about it, written at three in the morning in a very neat hand. The mouse is for the mascot."},
    {"Mantas spread out, take up the whole hotel",
     "Sunport believes in space, on the court and off it. On the last trip every player booked two beds and "
     "lay across "
     "both. Opponents who look for a gap between them are advised to bring a boat."},
    {"Glaciers pick up the pace: two metres a year",
     "Northgate is proud of taking its time. The ball crosses half-court when it is ready, and what stands "
     "in the way "
     "is moved, slowly, into the next valley. \"We are not slow,\" says the coach. \"We are certain.\""},
    {"Foxes deny everything, return most of it",
     "Fourteen steals in one evening, and afterwards a clipboard, two whistles and a visitor's sandwich were "
     "missing "
     "in Copper Bay. The team knows nothing about a sandwich. It was chicken, and very good, the team "
     "hears."},
    {"Otters hold hands during time-outs, win streak goes on",
     "At Lake Marrow nobody drifts off any more. What began as a joke of the bench is now a rule: in "
     "time-outs they "
     "link arms. Since then they have lost one game and no player. Scientists call it adorable."},
    {"Gargoyles refuse to leave the roof",
     "Stonebridge has the best shot-blockers in the league, and nobody has seen them come down. Deliveries "
     "are left at "
     "the gutter. When it rains, they grin. When you drive to the basket, they grin too."},
    {"Geckos climb the table, the walls and the bus",
     "Palm Hollow is on its way up, and it is hard to make the team stop. The caretaker has found handprints "
     "above the "
     "scoreboard. A glove maker wants to talk to them; so does the fire brigade."},
    {"Swifts haven't landed since Tuesday",
     "Skyline plays so fast that the camera has asked for a day off. They eat on the run and sleep on the "
     "break. \"You "
     "can rest when you have a nest,\" the coach says, and looks at the clock of somebody slower."},
    {"Stags stuck in the door again, locker room gets a wider one",
     "Pride has its price in Redwood, where nobody takes the helmet with the antlers off. After the third "
     "carpenter "
     "the club gave in. The new door is four metres wide and opens to the applause of its own."},
    {"Corsairs board the team bus, find that it is theirs",
     "Old habits die hard in Saltwater. They came over the roof, with ropes, and had taken the driver "
     "prisoner before "
     "somebody recognised the seat covers. The treasure, a bag of oranges, was shared by rank."},
    {"Salamanders walk through fire, complain about the carpet",
     "The new entrance show at Ember Hills has flames two metres high. The players don't mind; they asked "
     "for more. "
     "The hall's carpet is now a fond memory, and row one gets marshmallows."}};

// About {player}, called {last}, of the {Team} of {city}.
constexpr Story playerStories[] = {
    {"{last} shoots a thousand balls a day, neighbours move",
     "He starts at five, and he starts with a dribble. {player} says that a good wrist is a matter of "
     "patience. The "
     "family next door has run out of it and now lives in the country, where it misses the rhythm."},
    {"Where does {last} buy his shoes? Not here",
     "No shop in {city} has his size, and the shoemaker works by boat plan. {player} takes it with humour. "
     "The old pair "
     "is on show in the harbour, where two ducks have moved in."},
    {"{last} signs everything, including a parking ticket",
     "After the last practice {player} stayed two hours with the fans: balls, cards, a cast, a surprised "
     "dachshund. The "
     "ticket is now worth more than the fine. The officer has framed it."},
    {"Ten questions to {last}, nine answers",
     "Favourite food? \"Second breakfast.\" Toughest opponent? \"Stairs.\" Best memory? \"The next game.\" "
     "What does he "
     "think when the ball leaves his hand? Here {player} smiled for a long time and then asked for the "
     "bill."},
    {"{last} learns to knit, the {Team} get a bobble hat each",
     "It calms the fingers, says {player}, and it keeps the ears warm on the bus. The first hats were for "
     "smaller "
     "heads. The latest have holes for the headphones and a number on the back."},
    {"\"I was the short one,\" says {last}, and ducks under the door",
     "As a boy {player} was sent to the back of every photograph, then to the front, and then out of the "
     "picture. "
     "Today the {Team} build their game around him. They need a lot of room for that."},
    {"{last} beats the elevator, wants a rematch",
     "Eleven floors, forty-one seconds. It was a bet about a dessert, and {player} is not the man to leave a "
     "pudding "
     "to a machine. The elevator has been checked since and is in training."}};

// About the sub-collection {group} of {collection}, with {count} cards and {player} on one of them.
constexpr Story cardStories[] = {
    {"{group}: {count} cards and no excuse to go to bed",
     "The new sub-collection of {collection} is in the packs, and {city} reports the first sore thumbs. "
     "{player} is in "
     "it, too. He pulled his own card from his own pack, and has asked himself for an autograph."},
    {"Who is missing from your {group}?",
     "There are {count} of them, and everybody seems to have all but one. It is never the same one, which is "
     "what "
     "trading is for. Rumour has it that {player} hides at the bottom of the box. Rumour buys a lot of "
     "boxes."},
    {"{player} sees his card, asks for a bigger number",
     "The makers of {collection} were patient with him. They explained what the five values mean, and that "
     "humour is "
     "not one of them. He is now the proud owner of the whole {group}: {count} cards, one of them slightly "
     "kissed."},
    {"{group}: so bright that the album needs curtains",
     "The printers of {collection} had ink left over and no supervision. The result is {count} cards that "
     "can be found "
     "in the dark. {player}'s mother has hers on the bedside table and saves on the lamp."},
    {"Complete: first full set of {group} sighted",
     "A collector from {city} put in the last of {count} cards at breakfast, stood up, sat down and told the "
     "cat. The "
     "cat had been {player}'s biggest fan all along and took it calmly."},
    {"Experts hang up {group}, fall out over the nail",
     "A hanging committee of three has met about {collection} and argued for a day. Left to right? By rank? "
     "{player} "
     "in the middle? The {count} cards waited in their sleeves and kept their value."}};

constexpr Story leagueStories[] = {
    {"Referees get louder whistles, dogs in four cities turn up",
     "The new model reaches the upper rows, the car park and, as it turned out, the kennels. Play was held "
     "up for six "
     "minutes, and a spaniel made two rebounds. The league thanks all who threw him something."},
    {"The ball stays round, the committee decides after nine hours",
     "There had been other ideas. A working group had brought samples, and one of them rolled away on its "
     "own. In the "
     "end it was eleven votes to one for the old form. The one vote was for lunch."},
    {"Half-time to be renamed \"nacho time\", survey suggests",
     "Four out of five visitors don't know what happens on the court between the halves, and three of them "
     "don't know "
     "what happens during them. The league will keep the name and add a window to the stall."},
    {"Lost property: one tooth, two drums, a best man",
     "The halls have emptied their cupboards before the long nights. All can be picked up with proof of "
     "ownership. The "
     "best man would like to know how the wedding went."},
    {"Mascots hold their summit, nobody can hear a word",
     "Fourteen heads of foam met behind closed doors, after the doors had been taken off to let them in. The "
     "statement "
     "that followed was danced. The owl abstained; it was asleep."},
    {"New rule: no more than one miracle a quarter",
     "Too many late threes have worn out the nerves of the league, and two of its defibrillators. From now "
     "on a player "
     "who wants to throw from the dressing room has to ask beforehand. Asking counts as a miracle."}};

constexpr Story collectorStories[] = {
    {"Three spare centres for one good night's sleep",
     "That was the offer on the trading floor, and it was taken within a minute. Old hands advise: look at "
     "what the "
     "other one needs, not at what you want to get rid of. And never trade hungry."},
    {"He only wanted to open one pack",
     "It was Monday, it was raining, and there was this free one. By Wednesday he knew the fourth guard of "
     "every team. "
     "Friends describe him as happier and harder to reach. His album has its own shelf, and a lamp."},
    {"Auction ends at four in the morning, so does the marriage counselling",
     "Both parties bid, neither knew it, and the price was remarkable. The card now hangs in the kitchen. "
     "They say that "
     "they have never talked so much. A tip: look who else is bidding."},
    {"Grandmother cleans up at the swap table",
     "She brought biscuits, she brought a magnifying glass, and she brought the lads to the brink of tears. "
     "\"It has a "
     "little bend, dear,\" she said, forty times. She went home with a full set and the empty tin."},
    {"Put your best card in the window, says the burglar",
     "He is retired and gives advice now. A showcase brings visitors, visitors bring offers, and an offer "
     "costs "
     "nothing to read. What you never want to part with goes into the vault. He has tried; it holds."},
    {"Study: people with doubles have more friends",
     "Whoever has a card twice has a reason to talk to somebody. Researchers followed a hundred collectors "
     "for a year "
     "and were finally asked to trade or go home. Half of them stayed."}};
