#include "account/profile_card_cell.h"

#include "api/models/card.h"

void ProfileCardCell::Load(const Card& card) { face->Show(card); }
