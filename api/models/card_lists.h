#pragma once
#include "api/models/meta_cards.h"
#include "api/models/request_body.h"
#include "api/models/response.h"
#include "api/models/store_item.h"

// A page of cards.
struct UserCardMetaResponse : BaseResponse {
  FIELD(std::vector<Card>, data)
  FIELD(bool, next_page)
};

// Requests the cards that the user still needs for the given sub-collections.
struct CardAttributes {
  FIELD(QString, keyword)
  FIELD(QStringList, teams)
  FIELD(QStringList, collections)
  FIELD(QStringList, groups)
  FIELD(QStringList, positions)
  FIELD(int, sortBy)
  FIELD(int, sortOrder)
  FIELD(int, usr_crds_cnt)
};

struct CardBody : RequestBody<CardAttributes> {};

struct CollectionCardData {
  FIELD(std::vector<MetaCards>, userNeedCards)
};

struct CollectionCardResponse : BaseResponse {
  FIELD(CollectionCardData, data)
  FIELD(bool, next_page)
};

// Requests all of a user's copies of a card design.
struct UserCardMetaBodyAttributes {
  FIELD(QString, card_meta_id)
};

struct UserCardMetaBody : RequestBody<UserCardMetaBodyAttributes> {};

// Requests a single copy of a card.
struct UserCardBodyAttributes {
  FIELD(QString, card_id)
};

struct UserCardBody : RequestBody<UserCardBodyAttributes> {};

// A page of packs, and the total number of packs.
struct PackResponse : BaseResponse {
  FIELD(std::vector<PackDetail>, data)
  FIELD(int, count)
};
