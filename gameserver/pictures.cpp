#include "gameserver/pictures.h"

#include <zip.h>

#include <QBuffer>
#include <QImageWriter>
#include <QPainterPath>
#include <QRegularExpression>

#include "api/models/card.h"
#include "art/art.h"
#include "engine/files.h"
#include "gameserver/calls.h"
#include "gameserver/encode_video.h"
#include "gameserver/league.h"
#include "gameserver/news.h"

namespace {

QByteArray Png(const QImage& image) {
  QByteArray bytes;
  QBuffer buffer(&bytes);
  QImageWriter writer(&buffer, "png");
  writer.setCompression(25);  // favors speed over file size
  writer.write(image);
  return bytes;
}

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

TeamArt ReadTeam(const Json& row) {
  return TeamArt(int(Number(row, "id")), Text(row, "city") + " " + Text(row, "name"));
}

TeamArt FindTeam(Database& db, int id) {
  const int teams = int(db.Number("select count(*) from team"));
  return ReadTeam(db.Row("select * from team where id = ?", {(qMax(1, id) - 1) % teams + 1}));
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

QImage TeamPicture(const TeamArt& team, const QString& kind) {
  QImage image = NewPicture(192, 192);
  QPainter painter(&image);
  painter.setRenderHint(QPainter::Antialiasing);
  // basketball has no helmets, so the app's "helmet" picture shows a player in a jersey instead
  if (kind == "helmet") {
    DrawPlayer(painter, QRectF(0, 0, 192, 192), team, team.id * 15);
  } else {
    const double edge = kind == "icon" ? 22 : 2;
    DrawEmblem(painter, QRectF(edge, edge, 192 - 2 * edge, 192 - 2 * edge), team);
  }
  return image;
}

QByteArray CardVideo(const CardArt& card) {
  constexpr int count = 12;
  QImage still = NewPicture(350, 490);
  const QRectF all = still.rect();
  QPainter painter(&still);
  DrawCard(painter, all, card);
  painter.end();
  QList<QImage> frames;
  for (int i = 0; i < count; ++i) {
    QImage frame = still;
    painter.begin(&frame);
    DrawLight(painter, all, double(i) / count);
    painter.end();
    frames << frame;
  }
  return EncodeVideo(frames, 8);
}

QImage Avatar(int number, const TeamArt& team) {
  QImage image = NewPicture(256, 256);
  QPainter painter(&image);
  painter.setRenderHint(QPainter::Antialiasing);
  DrawPatternedArea(painter, QRectF(0, 0, 256, 256), team.color, team.shade, number);
  DrawPlayer(painter, QRectF(-72, -10, 400, 400), team, 400 + number * 3);
  return image;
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
  static const QRegularExpression namePattern(
      "^(?:(\\d+)_(logo|icon|helmet)|([a-z]+)_([A-Za-z0-9-]+?)(?:_([a-z]+))?)\\.png$");
  const auto team = [this](int id) {
    TeamArt found;
    withDatabase([&](Database& db) { found = FindTeam(db, id); });
    return found;
  };
  if (name == "teams.zip") {
    QList<TeamArt> teams;
    withDatabase([&](Database& db) {
      for (const Json& row : db.Rows("select * from team")) teams << ReadTeam(row);
    });
    QList<std::pair<QString, QByteArray>> files;
    for (const TeamArt& one : teams) {
      for (const char* what : {"logo", "icon", "helmet"}) {
        const QString file = QString::number(one.id) + '_' + what + ".png";
        files.emplace_back(file, Png(TeamPicture(one, what)));
      }
    }
    return Zip(files);
  }
  if (name == "avatars.zip") {
    QList<std::pair<QString, QByteArray>> files;
    for (int i = 1; i <= avatarCount; ++i) {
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
  const QRegularExpressionMatch match = namePattern.match(name);
  if (!match.hasMatch()) return {};
  if (!match.captured(1).isEmpty())
    return Png(TeamPicture(team(match.captured(1).toInt()), match.captured(2)));

  const QString kind = match.captured(3), id = match.captured(4), part = match.captured(5);
  if (kind == "avatar")
    return id.toInt() > 0 && id.toInt() <= avatarCount ? Png(Avatar(id.toInt(), team(id.toInt())))
                                                       : QByteArray();

  Json row;
  CardArt card;
  QList<CardArt> cards;
  Article article;
  TeamArt home, away;
  withDatabase([&](Database& db) {
    // Pictures of future articles would give away the results of games.
    if (kind == "news" && id.toLongLong() <= db.Number("select now()") / (day / 2)) {
      article = GenerateArticle(db, id.toLongLong());
      home = FindTeam(db, article.team);
      away = FindTeam(db, article.rival);
      cards = article.group.isEmpty() ? PickTopCards(db, "", 2, quint64(article.number))
                                      : BestInGroup(db, article.group, 3);
    }
    if (kind == "card") card = ReadCard(db, id);
    if (kind == "collection") {
      row = db.Row("select collection_name as name from collection where _id = ?", {id});
      cards = PickTopCards(db, "[\"" + id + "\"]", 3, id.toUInt());
    }
    if (kind == "group") {
      row = db.Row("select group_name as name, ord as seed from grp where _id = ?", {id});
      cards = BestInGroup(db, id, 2);
    }
    if (kind == "brand") {
      row = db.Row(
          R"(select brand_name as name, brand_description as text, brand_order as seed, coll_ids from brand
             where _id = ?)",
          {id});
      if (!row.is_null()) cards = PickTopCards(db, Text(row, "coll_ids"), 2, qHash(id));
    }
    if (kind == "pack")
      row = db.Row(
          "select pack_name as name, no_of_cards as cards, store_order as seed from pack_offer where _id = ?",
          {id});
    if (kind == "box")
      row = db.Row("select box_name as name, box_color as colour, packs from box_offer where _id = ?", {id});
    if (kind == "coins")
      row = db.Row("select no_of_coins as coins, store_order as seed from bundle where _id = ?", {id});
    if (kind == "covers") row = db.Row("select nm as name, i_cvrs, b_cvrs from combo where _id = ?", {id});
    if (kind.startsWith("deal")) {
      row = db.Row("select nm as name, \"desc\" as text, _id as seed from deal where _id = ?", {id});
      cards = PickTopCards(db, "", 3, qHash(id));
    }
    if (kind == "banner") cards = PickTopCards(db, "", 3, qHash(id));
  });

  QImage image;
  QPainter painter;
  const auto startImage = [&](int width, int height) {
    image = NewPicture(width, height);
    painter.begin(&image);
    painter.setRenderHints(QPainter::Antialiasing | QPainter::TextAntialiasing |
                           QPainter::SmoothPixmapTransform);
    return QRectF(0, 0, width, height);
  };
  const Look look = LookOf(row.is_object() ? quint64(Number(row, "seed")) : qHash(id));
  const QString title = row.is_object() ? Text(row, "name") : QString(),
                text = row.is_object() ? Text(row, "text") : QString();

  if (kind == "card" && !card.name.isEmpty()) {
    DrawCard(painter, part == "small" ? startImage(250, 350) : startImage(500, 700), card);
  } else if (kind == "collection" && row.is_object()) {
    // Colors by collection name, so that a collection looks the same in every album.
    static const QMap<QString, int> colors = {
        {"Base Set", 6}, {"Rim Royalty", 3}, {"Night Lights", 4}, {"First Steps", 2}, {"Fan Favorites", 1}};
    const Look own = LookOf(quint64(colors[title]));
    const QRectF all = startImage(600, 400);
    ClipToRoundedRect(painter, all, 24);
    DrawPatternedArea(painter, all, own.color, own.shade, own.pattern);
    DrawFan(painter, QPointF(300, 450), 372, cards);
  } else if (kind == "group" && !cards.isEmpty()) {
    const QRectF all = startImage(600, 400);
    ClipToRoundedRect(painter, all, 24);
    DrawGroupCover(painter, all, title, look, cards);
  } else if (kind == "brand" && row.is_object()) {
    const QRectF all = startImage(640, 300);
    ClipToRoundedRect(painter, all, 24);
    DrawBanner(painter, all, title, text, look);
    DrawFan(painter, QPointF(500, 330), 270, cards);
  } else if (kind == "pack" && row.is_object()) {
    const int count = int(Number(row, "cards"));
    if (part == "shelf") {  // the background behind the pack
      const QRectF all = startImage(400, 520);
      ClipToRoundedRect(painter, all, 28);
      DrawPatternedArea(painter, all, Palette::line, Palette::court, look.pattern);
    } else if (part == "small") {
      DrawPack(painter, startImage(150, 210), look.color, look.shade, look.pattern, title, count);
    } else {
      QRectF all(0, 0, 400, 560);
      // Packs tear open just below the top seal, this many pixels from the top.
      const double tear = 60;
      if (part == "top")
        startImage(400, int(tear));
      else if (part == "bottom")
        startImage(400, int(560 - tear)), painter.translate(0, -tear);
      else
        startImage(400, 560);
      DrawPack(painter, all, look.color, look.shade, look.pattern, title, count);
    }
  } else if (kind == "box" && row.is_object()) {
    const QColor color(Text(row, "colour"));
    const int packs = int(Number(row, "packs"));
    if (part == "front") {
      DrawBox(painter, startImage(500, 380), color, title, packs);
    } else {
      const QRectF lid = startImage(480, 300);
      DrawPatternedArea(painter, lid, color, color.darker(260), 2);
      painter.fillRect(QRectF(0, 176, 480, 96), QColor(11, 16, 32, 170));
      DrawCaptionText(painter, QRectF(20, 20, 440, 150), "ZKL", 150, Qt::white, Qt::AlignCenter);
      DrawCaptionText(painter, QRectF(20, 178, 440, 92), title, 84, Qt::white, Qt::AlignCenter);
    }
  } else if (kind == "coins" && row.is_object()) {
    // bundles are numbered by size, starting with the smallest at 1
    const int size = int(Number(row, "seed"));
    DrawCoinHeap(painter, startImage(400, 300).adjusted(10, size < 3 ? 90 : 10, -10, -20), size);
  } else if (kind == "covers" && row.is_object()) {
    startImage(300, 400);
    const int hard = int(Number(row, "i_cvrs"));
    DrawCovers(painter, QRectF(34, 90, 170, 260), hard > 0,
               (hard ? hard : int(Number(row, "b_cvrs"))) > 6 ? 4 : 2);
  } else if (kind.startsWith("deal") && row.is_object()) {
    const QRectF all = kind == "dealbanner"  ? startImage(1444, 580)
                       : kind == "dealpopup" ? startImage(1240, 560)
                                             : startImage(800, 480);
    ClipToRoundedRect(painter, all, 28);
    DrawBanner(painter, all, title, text, look);
    DrawFan(painter, QPointF(all.width() * 0.8, all.height() * 1.1),
            qMin(all.height() * 0.86, all.width() * 0.36), cards);
    // On the home screen's banner, the coins are farther to the right, to leave room for the price in the
    // corner.
    const double high = all.height() * 0.3, x = all.width() * (kind == "dealbanner" ? 0.5 : 0.16);
    DrawCoinHeap(painter, QRectF(x - high, all.height() * 0.92 - high, 2 * high, high), 3);
  } else if (kind == "news" && article.number > 0) {
    DrawNewsPicture(painter, startImage(1200, 640), article, home, away, cards);
  } else if (kind == "banner") {
    static const QMap<QString, std::tuple<const char*, const char*, const char*, int>> banners = {
        {"collect", {"Collect them all", "Hundreds of cards, no two alike", "", 4}},
        {"trade", {"Trade with friends", "Somebody out there needs your extras", "", 0}},
        {"battle", {"Play your cards", "Five rounds, five cards, one winner", "", 1}},
        {"royalty", {"Rim Royalty", "A rare card or better in every pack", "See the packs", 3}},
        {"wars", {"Pack Wars", "Rip a pack and battle it out", "Play", 1}},
        {"spin", {"Spin the wheel", "Every spin wins a prize", "Spin", 5}},
        {"gold", {"Go for gold", "8000 coins for the top team", "Play", 3}},
        {"market", {"Trade today", "See what others are offering", "Trade", 2}}};
    if (!banners.contains(id)) return {};
    const auto& [headline, words, call, seed] = banners[id];
    if (!*call) {  // banners without a button label are posters for the landing screen
      DrawPoster(painter, startImage(1152, 1540), headline, words, LookOf(quint64(seed)), cards);
    } else {
      const QRectF all = startImage(1444, 524);
      ClipToRoundedRect(painter, all, 40);
      DrawBanner(painter, all, headline, words, LookOf(quint64(seed)));
      DrawButtonLabel(painter, {73, 368}, 104, call);
      if (id == "spin") {
        DrawWheel(painter, {1130, 300}, 250);
      } else if (id == "royalty" || id == "gold") {
        DrawFan(painter, {1100, 590}, 470, cards);
      } else {
        DrawTiltedCard(painter, {970, 530}, 410, -7, cards[0]);
        DrawTiltedCard(painter, {1230, 530}, 410, 7, cards[1]);
        DrawBadgeBetween(painter, {1100, 300}, 74, id == "market");
      }
    }
  }
  if (image.isNull()) return {};
  painter.end();
  return Png(image);
}
