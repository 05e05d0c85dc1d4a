#include "gameserver/pictures.h"

#include <zip.h>

#include <QBuffer>
#include <QImageWriter>
#include <QPainterPath>
#include <QRegularExpression>

#include "api/models/card.h"
#include "art/art.h"
#include "art/teams.h"
#include "engine/files.h"
#include "gameserver/core/calls.h"
#include "gameserver/encode_video.h"
#include "gameserver/league/league.h"
#include "gameserver/league/news.h"

namespace {

QByteArray Zip(const QList<std::pair<QString, QByteArray>>& files) {
  zip_error_t error;
  zip_source_t* target = zip_source_buffer_create(nullptr, 0, 0, &error);
  zip_source_keep(target);
  zip_t* archive = zip_open_from_source(target, ZIP_TRUNCATE, &error);
  for (const auto& [name, content] : files) {
    const zip_int64_t at =
        zip_file_add(archive, name.toUtf8().constData(),
                     zip_source_buffer(archive, content.constData(), zip_uint64_t(content.size()), 0), 0);
    zip_set_file_compression(archive, zip_uint64_t(at), ZIP_CM_STORE, 0);
  }
  zip_close(archive);
  zip_stat_t size;
  zip_source_stat(target, &size);
  QByteArray bytes(qsizetype(size.size), 0);
  zip_source_open(target);
  zip_source_read(target, bytes.data(), size.size);
  zip_source_close(target);
  zip_source_free(target);
  return bytes;
}

CardArt ReadCard(Database& db, const QString& id) {
  Card card;
  FromJson(db.Row("select * from design where card_meta_id = ?", {id}), card);
  return CardArt(card);
}

// Returns some of the best cards from the given collections (a JSON list of IDs), or from all collections if
// `collections` is empty. Different seeds lead to different cards.
QList<CardArt> PickTopCards(Database& db, const QString& collections, int count, quint64 seed) {
  QList<CardArt> cards;
  for (const Json& row : db.Rows(R"(
             select card_meta_id
             from (select * from design where ?1 = '' or collection_id in (select value from json_each(?1))
               order by kind <> 'base' desc, power_rank desc limit 24)
             order by (card_meta_id * 37 + ?3 * 11) % 23, card_meta_id limit ?2)",
                                 {collections, count, seed % 1000})) {
    cards << ReadCard(db, Text(row, "card_meta_id"));
  }
  return cards;
}

QList<CardArt> BestInGroup(Database& db, const QString& group, int count) {
  QList<CardArt> cards;
  for (const Json& row :
       db.Rows("select card_meta_id from design where group_id = ? order by power_rank desc limit ?",
               {group, count}))
    cards << ReadCard(db, Text(row, "card_meta_id"));
  return cards;
}

// Draws a tilted card with a shadow. `bottomCenter` is the center of its bottom edge.
void DrawTiltedCard(QPainter& painter, const QPointF& bottomCenter, double height, double degrees,
                    const CardArt& card) {
  painter.save();
  painter.translate(bottomCenter);
  painter.rotate(degrees);
  const QRectF where(-height * 0.357, -height, height * 0.714, height);
  painter.setPen(Qt::NoPen);
  painter.setBrush(QColor(0, 0, 0, 70));
  painter.drawRoundedRect(where.translated(-8, 8), height * 0.055, height * 0.055);
  DrawCard(painter, where, card);
  painter.restore();
}

void DrawFan(QPainter& painter, const QPointF& bottomCenter, double height, const QList<CardArt>& cards) {
  for (int i = 0; i < cards.size(); ++i)
    DrawTiltedCard(painter, bottomCenter, height, (i - (cards.size() - 1) / 2.0) * 15 + 2, cards[i]);
}

struct Look {
  QColor color, shade;
  int pattern = 0;
};
Look LookOf(quint64 seed) {
  static const Look looks[] = {{"#1fa2c4", "#0a3148"}, {"#c62f45", "#5d0f24"}, {"#35a06a", "#0d3b2a"},
                               {"#f99d30", "#7a3e05"}, {"#6d39c9", "#1f0f45"}, {"#d93f8c", "#4c0c38"},
                               {"#3450b5", "#0d1642"}, {"#4a5a85", "#111a33"}};
  Look look = looks[seed % 8];
  look.pattern = int(seed % 7);
  return look;
}

void ClipToRoundedRect(QPainter& painter, const QRectF& where, double radius) {
  QPainterPath path;
  path.addRoundedRect(where, radius, radius);
  painter.setClipPath(path);
}

// Draws a banner's background, with the text on the left. The right side is left free for an illustration.
void DrawBanner(QPainter& painter, const QRectF& where, const QString& title, const QString& text,
                const Look& look) {
  const double h = where.height();
  DrawPatternedArea(painter, where, look.color, look.shade, look.pattern);
  QLinearGradient dark(where.topLeft(), where.topRight());
  dark.setColorAt(0, QColor(11, 16, 32, 190));
  dark.setColorAt(0.7, QColor(11, 16, 32, 0));
  painter.fillRect(where, dark);
  DrawCaptionText(painter, QRectF(h * 0.14, h * 0.16, where.width() * 0.5, h * 0.34), title, h * 0.31,
                  Qt::white);
  DrawWords(painter, QRectF(h * 0.14, h * 0.50, where.width() * 0.5, h * 0.14), text, h * 0.085,
            QColor("#dfe6ff"));
}

// Draws a label that looks like a button.
void DrawButtonLabel(QPainter& painter, const QPointF& corner, double height, const QString& word) {
  const QRectF pill(corner, QSizeF(height * (1 + 0.25 * double(word.size())), height));
  painter.setPen(Qt::NoPen);
  painter.setBrush(Palette::gold);
  painter.drawRoundedRect(pill, height * 0.25, height * 0.25);
  DrawCaptionText(painter, pill, word, height * 0.62, Palette::night, Qt::AlignCenter);
}

// Draws the badge between two cards: "VS", or arrows for a swap.
void DrawBadgeBetween(QPainter& painter, const QPointF& center, double radius, bool isSwap) {
  painter.setPen(QPen(Palette::sun, radius * 0.1));
  painter.setBrush(Palette::night);
  painter.drawEllipse(center, radius, radius);
  const QRectF inside(center - QPointF(radius, radius), center + QPointF(radius, radius));
  if (!isSwap) return DrawCaptionText(painter, inside, "VS", radius * 1.1, Palette::sun, Qt::AlignCenter);
  painter.setPen(QPen(Palette::sun, radius * 0.14, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
  for (const int direction : {-1, 1}) {
    const auto at = [&](double x, double y) { return center + direction * radius * QPointF(x, y); };
    painter.drawLine(at(-0.5, 0.25), at(0.5, 0.25));
    painter.drawPolyline(QPolygonF({at(0.22, 0), at(0.5, 0.25), at(0.22, 0.5)}));
  }
}

void DrawWheel(QPainter& painter, const QPointF& center, double radius) {
  constexpr int kSegments = 10;
  painter.save();
  painter.translate(center);
  for (int i = 0; i < kSegments; ++i) {
    painter.setPen(QPen(Palette::night, radius * 0.015));
    painter.setBrush(LookOf(quint64(i % 5)).color);
    painter.drawPie(QRectF(-radius, -radius, 2 * radius, 2 * radius), (90 - 180 / kSegments) * 16,
                    360 / kSegments * 16);
    DrawCoin(painter, {0, -radius * 0.7}, radius * (i % 2 ? 0.15 : 0.1));
    painter.rotate(360.0 / kSegments);
  }
  painter.setPen(QPen(Palette::gold, radius * 0.07));
  painter.setBrush(Qt::NoBrush);
  painter.drawEllipse(QPointF(), radius, radius);
  painter.setBrush(Palette::night);
  painter.drawEllipse(QPointF(), radius * 0.2, radius * 0.2);
  painter.setPen(QPen(Palette::night, radius * 0.02));
  painter.setBrush(Palette::sun);
  painter.drawPolygon(
      QPolygonF({{-radius * 0.12, -radius * 1.1}, {radius * 0.12, -radius * 1.1}, {0, -radius * 0.82}}));
  painter.restore();
}

// Draws a tall poster whose bottom fades into the screen's dark background.
void DrawPoster(QPainter& painter, const QRectF& where, const QString& title, const QString& text,
                const Look& look, const QList<CardArt>& cards) {
  const double w = where.width(), h = where.height();
  DrawPatternedArea(painter, where, look.color, look.shade, look.pattern);
  DrawFan(painter, QPointF(w * 0.5, h * 0.93), h * 0.5, cards);
  QLinearGradient dark(where.topLeft(), where.bottomLeft());
  dark.setColorAt(0, QColor(11, 16, 32, 150));
  dark.setColorAt(0.4, QColor(11, 16, 32, 0));
  dark.setColorAt(0.75, QColor(11, 16, 32, 0));
  dark.setColorAt(1, QColor(11, 16, 32));
  painter.fillRect(where, dark);
  // In tall windows, the app crops the poster at the sides.
  const double left = w * 0.16, width = w * 0.68;
  DrawCaptionText(painter, QRectF(left, h * 0.10, width, h * 0.14), title, h * 0.125, Qt::white,
                  Qt::AlignCenter);
  DrawWords(painter, QRectF(left, h * 0.245, width, h * 0.05), text, h * 0.032, QColor("#dfe6ff"),
            Qt::AlignCenter);
}

// Draws the cover of a sub-collection: its badge between its two best players.
void DrawGroupCover(QPainter& painter, const QRectF& where, const QString& name, const Look& look,
                    const QList<CardArt>& cards) {
  static const QMap<QString, Theme> themes = {{"Playmakers", Theme::Playmakers},
                                              {"Sharpshooters", Theme::Sharpshooters},
                                              {"Rim Protectors", Theme::RimProtectors},
                                              {"Neon", Theme::Neon},
                                              {"Starlight", Theme::Starlight},
                                              {"Aurora", Theme::Aurora},
                                              {"Rookies", Theme::Rookies},
                                              {"Fan Vote", Theme::FanVote},
                                              {"In Motion", Theme::InMotion}};
  const TeamArt& team = cards.first().team;
  const bool isTeam = !themes.contains(name);
  const QColor color = isTeam ? team.color : look.color, shade = isTeam ? team.shade : look.shade;
  const double w = where.width(), h = where.height();
  DrawPatternedArea(painter, where, color, shade, look.pattern);
  for (int i = 0; i < 2; ++i) {
    const CardArt& card = cards[i % cards.size()];
    DrawPlayer(painter, QRectF(w * (i ? 0.53 : -0.03), h * 0.06, w * 0.5, h * 0.94), card.team, card.player);
  }
  const double size = h * 0.56;
  const QRectF badge((w - size) / 2, h * 0.4, size, size);
  isTeam ? DrawEmblem(painter, badge, team) : DrawTheme(painter, badge, themes[name], color, shade);
}

void DrawCovers(QPainter& painter, const QRectF& where, bool hard, int cards) {
  for (int i = qMin(cards, 4) - 1; i >= 0; --i) {
    const QRectF cover = where.translated(i * where.width() * 0.09, -i * where.height() * 0.05);
    painter.setPen(QPen(hard ? Palette::gold : Palette::cyan, where.width() * 0.025));
    painter.setBrush(hard ? QColor(36, 51, 94, 235) : QColor(0, 229, 255, 60));
    painter.drawRoundedRect(cover, where.width() * 0.07, where.width() * 0.07);
    painter.setPen(Qt::NoPen);
    painter.setBrush(QColor(255, 255, 255, 50));
    painter.drawPolygon(
        QPolygonF({cover.topLeft() + QPointF(10, 10), cover.topLeft() + QPointF(cover.width() * 0.5, 10),
                   cover.topLeft() + QPointF(10, cover.height() * 0.6)}));
  }
}

void DrawBall(QPainter& painter, const QPointF& center, double radius) {
  QRadialGradient light(QPointF(-0.3, -0.4) * radius, radius * 1.5);
  light.setColorAt(0, QColor("#ffb455"));
  light.setColorAt(1, QColor("#a8400c"));
  painter.save();
  painter.translate(center);
  QPainterPath round;
  round.addEllipse(QPointF(), radius, radius);
  painter.fillPath(round, light);
  painter.setClipPath(round, Qt::IntersectClip);
  painter.rotate(-24);
  painter.setPen(QPen(Palette::night, radius * 0.05));
  painter.setBrush(Qt::NoBrush);
  painter.drawLine(QPointF(-radius, 0), QPointF(radius, 0));
  painter.drawLine(QPointF(0, -radius), QPointF(0, radius));
  for (const int side : {-1, 1})
    painter.drawEllipse(QPointF(side * radius * 1.25, 0), radius * 0.85, radius * 0.9);
  painter.restore();
}

// Draws the picture for a news article. It shows what the article is about, such as two teams, a player or
// cards.
void DrawNewsPicture(QPainter& painter, const QRectF& where, const Article& article, const TeamArt& team,
                     const TeamArt& rival, const QList<CardArt>& cards) {
  const double w = where.width(), h = where.height();
  const Look look = LookOf(quint64(article.number / 2));
  const auto player = [&](double center, const TeamArt& art, int number) {
    DrawPlayer(painter, QRectF(w * center - h * 0.48, h * 0.06, h * 0.96, h * 0.96), art, number);
  };
  const auto emblem = [&](double x, double y, double size, const TeamArt& art) {
    DrawEmblem(painter, QRectF(w * x - h * size / 2, h * (y - size / 2), h * size, h * size), art);
  };
  switch (article.kind) {
    case Article::Game: {
      DrawPatternedArea(painter, where, team.color, team.shade, look.pattern);
      painter.save();
      QPainterPath half;
      half.addPolygon(QPolygonF({{w * 0.56, 0}, {w, 0}, {w, h}, {w * 0.44, h}}));
      painter.setClipPath(half, Qt::IntersectClip);
      DrawPatternedArea(painter, where, rival.color, rival.shade, look.pattern + 1);
      painter.restore();
      player(0.24, team, article.player);
      player(0.76, rival, article.rivalPlayer);
      const QRectF board(w * 0.5 - h * 0.36, h * 0.7, h * 0.72, h * 0.22);
      painter.setPen(QPen(Palette::gold, h * 0.01));
      painter.setBrush(Palette::night);
      painter.drawRoundedRect(board, h * 0.04, h * 0.04);
      DrawCaptionText(painter, board, article.score, h * 0.19, Palette::sun, Qt::AlignCenter);
      break;
    }
    case Article::AboutTeam:
      DrawPatternedArea(painter, where, team.color, team.shade, look.pattern);
      emblem(0.5, 0.5, 0.86, team);
      break;
    case Article::AboutPlayer:
      DrawPatternedArea(painter, where, team.color, team.shade, look.pattern);
      emblem(0.2, 0.3, 0.36, team);
      player(0.54, team, article.player);
      break;
    case Article::AboutLeague:
      DrawPatternedArea(painter, where, look.color, look.shade, look.pattern);
      DrawBall(painter, {w * 0.5, h * 0.52}, h * 0.4);
      break;
    case Article::AboutCards:
      DrawPatternedArea(painter, where, look.color, look.shade, look.pattern);
      DrawFan(painter, {w * 0.5, h * 1.08}, h * 0.94, cards);
      break;
    case Article::AboutCollectors:
      DrawPatternedArea(painter, where, look.color, look.shade, look.pattern);
      DrawTiltedCard(painter, {w * 0.34, h * 1.02}, h * 0.9, -7, cards[0]);
      DrawTiltedCard(painter, {w * 0.66, h * 1.02}, h * 0.9, 7, cards[1]);
      DrawBadgeBetween(painter, {w * 0.5, h * 0.56}, h * 0.13, true);
      break;
  }
}

QByteArray CardVideo(const CardArt& card) {
  constexpr int kCount = 12;
  QImage still = NewPicture(350, 490);
  const QRectF all = still.rect();
  QPainter painter(&still);
  DrawCard(painter, all, card);
  painter.end();
  QList<QImage> frames;
  for (int i = 0; i < kCount; ++i) {
    QImage frame = still;
    painter.begin(&frame);
    DrawLight(painter, all, double(i) / kCount);
    painter.end();
    frames << frame;
  }
  return EncodeVideo(frames, 8);
}

// The size of a picture, and a function that draws it. The function runs after the database has been
// unlocked. It is empty if there is no such picture.
struct Drawing {
  using Function = std::function<void(QPainter& painter, const QRectF& all)>;
  Drawing() = default;
  Drawing(const QSize& size, Function draw) : size(size), draw(std::move(draw)) {}
  QSize size;
  Function draw;
};

QByteArray Png(const Drawing& drawing) {
  QImage image = NewPicture(drawing.size.width(), drawing.size.height());
  QPainter painter(&image);
  painter.setRenderHints(QPainter::Antialiasing | QPainter::TextAntialiasing |
                         QPainter::SmoothPixmapTransform);
  drawing.draw(painter, image.rect());
  painter.end();
  QByteArray bytes;
  QBuffer buffer(&bytes);
  QImageWriter writer(&buffer, "png");
  writer.setCompression(25);  // favors speed over file size
  writer.write(image);
  return bytes;
}

Drawing TeamPicture(const TeamArt& team, const QString& kind) {
  return Drawing({192, 192}, [=](QPainter& painter, const QRectF& all) {
    // basketball has no helmets, so the app's "helmet" picture shows a player in a jersey instead
    if (kind == "helmet") return DrawPlayer(painter, all, team, team.id * 15);
    const double edge = kind == "icon" ? 22 : 2;
    DrawEmblem(painter, all.adjusted(edge, edge, -edge, -edge), team);
  });
}

// The parts of a file name, such as "pack", "5001" and "small" in "pack_5001_small.png".
struct PictureName {
  QString kind, id, part;
};

Drawing AvatarPicture(Database&, const PictureName& name) {
  const int number = name.id.toInt();
  if (number < 1 || number > kAvatarCount) return {};
  const TeamArt team(number);
  return Drawing({256, 256}, [=](QPainter& painter, const QRectF& all) {
    DrawPatternedArea(painter, all, team.color, team.shade, number);
    DrawPlayer(painter, QRectF(-72, -10, 400, 400), team, 400 + number * 3);
  });
}

Drawing CardPicture(Database& db, const PictureName& name) {
  const CardArt card = ReadCard(db, name.id);
  if (card.name.isEmpty()) return {};
  const QSize size = name.part == "small" ? QSize(250, 350) : QSize(500, 700);
  return Drawing(size, [=](QPainter& painter, const QRectF& all) { DrawCard(painter, all, card); });
}

Drawing CollectionPicture(Database& db, const PictureName& name) {
  const QString title = db.Text("select collection_name from collection where _id = ?", {name.id});
  if (title.isEmpty()) return {};
  // Colors by collection name, so that a collection looks the same in every album.
  static const QMap<QString, int> colors = {
      {"Base Set", 6}, {"Rim Royalty", 3}, {"Night Lights", 4}, {"First Steps", 2}, {"Fan Favorites", 1}};
  const Look look = LookOf(quint64(colors[title]));
  const QList<CardArt> cards = PickTopCards(db, "[\"" + name.id + "\"]", 3, name.id.toUInt());
  return Drawing({600, 400}, [=](QPainter& painter, const QRectF& all) {
    ClipToRoundedRect(painter, all, 24);
    DrawPatternedArea(painter, all, look.color, look.shade, look.pattern);
    DrawFan(painter, QPointF(300, 450), 372, cards);
  });
}

Drawing GroupPicture(Database& db, const PictureName& name) {
  const Json group = db.Row("select group_name, ord from grp where _id = ?", {name.id});
  const QList<CardArt> cards = BestInGroup(db, name.id, 2);
  if (group.is_null() || cards.isEmpty()) return {};
  return Drawing({600, 400}, [=](QPainter& painter, const QRectF& all) {
    ClipToRoundedRect(painter, all, 24);
    DrawGroupCover(painter, all, Text(group, "group_name"), LookOf(quint64(Number(group, "ord"))), cards);
  });
}

Drawing BrandPicture(Database& db, const PictureName& name) {
  const Json brand = db.Row("select * from brand where _id = ?", {name.id});
  if (brand.is_null()) return {};
  const QList<CardArt> cards = PickTopCards(db, Text(brand, "coll_ids"), 2, qHash(name.id));
  return Drawing({640, 300}, [=](QPainter& painter, const QRectF& all) {
    ClipToRoundedRect(painter, all, 24);
    DrawBanner(painter, all, Text(brand, "brand_name"), Text(brand, "brand_description"),
               LookOf(quint64(Number(brand, "brand_order"))));
    DrawFan(painter, QPointF(500, 330), 270, cards);
  });
}

Drawing PackPicture(Database& db, const PictureName& name) {
  const Json pack =
      db.Row("select pack_name, no_of_cards, store_order from pack_offer where _id = ?", {name.id});
  if (pack.is_null()) return {};
  const Look look = LookOf(quint64(Number(pack, "store_order")));
  if (name.part == "shelf") {  // the background behind the pack
    return Drawing({400, 520}, [=](QPainter& painter, const QRectF& all) {
      ClipToRoundedRect(painter, all, 28);
      DrawPatternedArea(painter, all, Palette::line, Palette::court, look.pattern);
    });
  }
  const auto draw = [=](QPainter& painter, const QRectF& where) {
    DrawPack(painter, where, look.color, look.shade, look.pattern, Text(pack, "pack_name"),
             int(Number(pack, "no_of_cards")));
  };
  if (name.part == "small") return Drawing({150, 210}, draw);
  // Packs tear open just below the top seal, this many pixels from the top.
  constexpr int kTear = 60;
  const bool isBottom = name.part == "bottom";
  const int height = name.part == "top" ? kTear : isBottom ? 560 - kTear : 560;
  return Drawing({400, height}, [=](QPainter& painter, const QRectF&) {
    if (isBottom) painter.translate(0, -kTear);
    draw(painter, QRectF(0, 0, 400, 560));
  });
}

Drawing BoxPicture(Database& db, const PictureName& name) {
  const Json box = db.Row("select box_name, box_color, packs from box_offer where _id = ?", {name.id});
  if (box.is_null()) return {};
  const QString title = Text(box, "box_name");
  const QColor color(Text(box, "box_color"));
  if (name.part == "front") {
    return Drawing({500, 380}, [=](QPainter& painter, const QRectF& all) {
      DrawBox(painter, all, color, title, int(Number(box, "packs")));
    });
  }
  return Drawing({480, 300}, [=](QPainter& painter, const QRectF& lid) {
    DrawPatternedArea(painter, lid, color, color.darker(260), 2);
    painter.fillRect(QRectF(0, 176, 480, 96), QColor(11, 16, 32, 170));
    DrawCaptionText(painter, QRectF(20, 20, 440, 150), "ZKL", 150, Qt::white, Qt::AlignCenter);
    DrawCaptionText(painter, QRectF(20, 178, 440, 92), title, 84, Qt::white, Qt::AlignCenter);
  });
}

Drawing CoinsPicture(Database& db, const PictureName& name) {
  // bundles are numbered by size, starting with the smallest at 1
  const int size = int(db.Number("select store_order from bundle where _id = ?", {name.id}));
  if (!size) return {};
  return Drawing({400, 300}, [=](QPainter& painter, const QRectF& all) {
    DrawCoinHeap(painter, all.adjusted(10, size < 3 ? 90 : 10, -10, -20), size);
  });
}

Drawing CoversPicture(Database& db, const PictureName& name) {
  const Json combo = db.Row("select i_cvrs, b_cvrs from combo where _id = ?", {name.id});
  if (combo.is_null()) return {};
  const int hard = int(Number(combo, "i_cvrs")), count = hard ? hard : int(Number(combo, "b_cvrs"));
  return Drawing({300, 400}, [=](QPainter& painter, const QRectF&) {
    DrawCovers(painter, QRectF(34, 90, 170, 260), hard > 0, count > 6 ? 4 : 2);
  });
}

Drawing DealPicture(Database& db, const PictureName& name) {
  const Json deal = db.Row("select _id, nm, \"desc\" from deal where _id = ?", {name.id});
  if (deal.is_null()) return {};
  const QList<CardArt> cards = PickTopCards(db, "", 3, qHash(name.id));
  const bool isBanner = name.kind == "dealbanner";
  const QSize size = isBanner                   ? QSize(1444, 580)
                     : name.kind == "dealpopup" ? QSize(1240, 560)
                                                : QSize(800, 480);
  return Drawing(size, [=](QPainter& painter, const QRectF& all) {
    ClipToRoundedRect(painter, all, 28);
    DrawBanner(painter, all, Text(deal, "nm"), Text(deal, "desc"), LookOf(quint64(Number(deal, "_id"))));
    DrawFan(painter, QPointF(all.width() * 0.8, all.height() * 1.1),
            qMin(all.height() * 0.86, all.width() * 0.36), cards);
    // On the home screen's banner, the coins are farther to the right, to leave room for the price in the
    // corner.
    const double high = all.height() * 0.3, x = all.width() * (isBanner ? 0.5 : 0.16);
    DrawCoinHeap(painter, QRectF(x - high, all.height() * 0.92 - high, 2 * high, high), 3);
  });
}

Drawing NewsPicture(Database& db, const PictureName& name) {
  const qint64 number = name.id.toLongLong();
  // Pictures of future articles would give away the results of games.
  if (number < 1 || number > db.Number("select now()") / (kSecondsPerDay / 2)) return {};
  const Article article = GenerateArticle(db, number);
  const TeamArt team(article.team), rival(article.rival);
  const QList<CardArt> cards =
      article.group.isEmpty() ? PickTopCards(db, "", 2, quint64(number)) : BestInGroup(db, article.group, 3);
  return Drawing({1200, 640}, [=](QPainter& painter, const QRectF& all) {
    DrawNewsPicture(painter, all, article, team, rival, cards);
  });
}

Drawing BannerPicture(Database& db, const PictureName& name) {
  struct Banner {
    const char *title, *text, *button;
    quint64 look;
  };
  static const QMap<QString, Banner> banners = {
      {"collect", {"Collect them all", "Hundreds of cards to find", "", 4}},
      {"trade", {"Trade with friends", "Somebody out there needs your extras", "", 0}},
      {"battle", {"Play your cards", "Five rounds, five cards, one winner", "", 1}},
      {"royalty", {"Rim Royalty", "2 rare or better in every pack", "See the packs", 3}},
      {"wars", {"Pack Wars", "Rip a pack and battle it out", "Play", 1}},
      {"spin", {"Spin the wheel", "Every spin wins a prize", "Spin", 5}},
      {"court", {"Go for gold", "The biggest prize of the night", "Play", 3}},
      {"market", {"Trade today", "See what others are offering", "Trade", 2}}};
  const QString id = name.id;
  if (!banners.contains(id)) return {};
  const Banner banner = banners[id];
  const Look look = LookOf(banner.look);
  const QList<CardArt> cards = PickTopCards(db, "", 3, qHash(id));
  if (!*banner.button) {  // banners without a button label are posters for the landing screen
    return Drawing({1152, 1540}, [=](QPainter& painter, const QRectF& all) {
      DrawPoster(painter, all, banner.title, banner.text, look, cards);
    });
  }
  return Drawing({1444, 524}, [=](QPainter& painter, const QRectF& all) {
    ClipToRoundedRect(painter, all, 40);
    DrawBanner(painter, all, banner.title, banner.text, look);
    DrawButtonLabel(painter, {73, 368}, 104, banner.button);
    if (id == "spin") {
      DrawWheel(painter, {1130, 300}, 250);
    } else if (id == "royalty" || id == "court") {
      DrawFan(painter, {1100, 590}, 470, cards);
    } else {
      DrawTiltedCard(painter, {970, 530}, 410, -7, cards[0]);
      DrawTiltedCard(painter, {1230, 530}, 410, 7, cards[1]);
      DrawBadgeBetween(painter, {1100, 300}, 74, id == "market");
    }
  });
}

// Returns how to draw the PNG file with this name. pictures.h lists the possible names.
Drawing FindDrawing(Database& db, const QString& fileName) {
  static const QRegularExpression teamPattern("^(\\d+)_(logo|icon|helmet)\\.png$"),
      namePattern("^([a-z]+)_([A-Za-z0-9-]+?)(?:_([a-z]+))?\\.png$");
  static const QMap<QString, Drawing (*)(Database&, const PictureName&)> functions = {
      {"avatar", AvatarPicture},
      {"banner", BannerPicture},
      {"box", BoxPicture},
      {"brand", BrandPicture},
      {"card", CardPicture},
      {"coins", CoinsPicture},
      {"collection", CollectionPicture},
      {"covers", CoversPicture},
      {"deal", DealPicture},
      {"dealbanner", DealPicture},
      {"dealpopup", DealPicture},
      {"group", GroupPicture},
      {"news", NewsPicture},
      {"pack", PackPicture}};
  const QRegularExpressionMatch team = teamPattern.match(fileName);
  if (team.hasMatch()) return TeamPicture(TeamArt(team.captured(1).toInt()), team.captured(2));
  const QRegularExpressionMatch match = namePattern.match(fileName);
  const PictureName name = {match.captured(1), match.captured(2), match.captured(3)};
  const auto function = functions.value(name.kind);
  return function ? function(db, name) : Drawing();
}

}  // namespace

QByteArray Pictures::Get(const QString& name) {
  {
    std::lock_guard lock(mutex);
    if (const QByteArray* cached = cache.object(name)) return *cached;
  }
  const QString file = folder.isEmpty() ? QString() : folder + '/' + Files::SafeName(name);
  QByteArray drawn = file.isEmpty() ? QByteArray() : Files::Read(file).value_or(QByteArray());
  if (drawn.isEmpty()) {
    drawn = Draw(name);
    if (!file.isEmpty() && !drawn.isEmpty()) Files::Write(file, drawn);
  }
  drawn.squeeze();  // frees unused capacity, because the picture stays in the cache
  std::lock_guard lock(mutex);
  if (!drawn.isEmpty()) cache.insert(name, new QByteArray(drawn), drawn.size());
  return drawn;
}

QByteArray Pictures::Draw(const QString& name) {
  if (name == "teams.zip") {
    QList<std::pair<QString, QByteArray>> files;
    for (int id = 1; id <= int(std::size(teams)); ++id) {
      for (const char* kind : {"logo", "icon", "helmet"}) {
        const QString file = QString::number(id) + '_' + kind + ".png";
        files.emplace_back(file, Png(TeamPicture(TeamArt(id), kind)));
      }
    }
    return Zip(files);
  }
  if (name == "avatars.zip") {
    QList<std::pair<QString, QByteArray>> files;
    for (int i = 1; i <= kAvatarCount; ++i) {
      const QString file = "avatar_" + QString::number(i) + ".png";
      files.emplace_back(file, Get(file));
    }
    return Zip(files);
  }
  if (name.startsWith("film_")) {
    CardArt card;
    withDatabase([&](Database& db) { card = ReadCard(db, name.section('_', 1).section('.', 0, 0)); });
    return card.name.isEmpty() ? QByteArray() : CardVideo(card);
  }
  Drawing drawing;
  withDatabase([&](Database& db) { drawing = FindDrawing(db, name); });
  return drawing.draw ? Png(drawing) : QByteArray();
}
