/*
 * Draws line icons from short path texts, so that one description serves different sizes and
 * colors. Painting looks up the text by name, parses it on first use into a stroked and a filled
 * path, and keeps both in a map for later paints. The 24-unit grid is then scaled into the target
 * rectangle. A startup hook also connects the built-in images to the sprite loader.
 */
#include "shell/ui/icon.h"

#include <QCoreApplication>
#include <QHash>
#include <QPainter>
#include <QPainterPath>

#include "engine/sprite.h"
#include "shell/ui/resource_pictures.h"

namespace {

// Icon paths on a 24 × 24 grid. The commands are M (move), L (line), Q (quadratic curve), C (cubic curve), Z
// (close), O (circle: center, radius), R (rounded rectangle: corner, size, radius) and A (arc: center,
// radius, start and sweep angle in degrees). Everything after an F is filled instead of stroked.
const QHash<QString, const char*>& Outlines() {
  // Built once, on the first call. The values are string literals, which live as long as the
  // program, so the raw pointers stay valid. A text that continues in a second literal needs a
  // space at the seam: without it, "14 " and "20.5" in the bell would join into the single number
  // 1420.5.
  static const QHash<QString, const char*> icons = {
      {"home",
       "M3 11 L12 3.5 L21 11 M5.5 9.5 L5.5 20.5 L18.5 20.5 L18.5 9.5 M10 20.5 L10 14.5 L14 14.5 L14 20.5"},
      {"store", "M5 8 L19 8 L20 20.5 L4 20.5 Z M8.5 10.5 L8.5 7 C8.5 2.2 15.5 2.2 15.5 7 L15.5 10.5"},
      {"album", "R3 6 11.5 15 2 M8 3 L19 3 Q21 3 21 5 L21 18 M7 10.5 L10.5 10.5 M7 14 L10.5 14"},
      {"trade", "M4 8.5 L19.5 8.5 M15.5 4.5 L19.5 8.5 L15.5 12.5 M20 16 L4.5 16 M8.5 12 L4.5 16 L8.5 20"},
      {"social",
       "O9 8 3.7 M2.5 20 C2.5 12.5 15.5 12.5 15.5 20 M15 4.6 C19.6 4.2 19.6 11.6 15 11.3 M17.8 14 Q21.5 15.5 "
       "21.5 20"},
      {"user", "O12 7.8 4.2 M4 20.8 C4 12 20 12 20 20.8"},
      {"bell",
       "M4 17.5 L20 17.5 Q17.8 15 17.8 10.5 C17.8 2.2 6.2 2.2 6.2 10.5 Q6.2 15 4 17.5 Z M10 20.5 Q12 22 14 "
       "20.5"},
      {"back", "M15 4 L7 12 L15 20"},
      {"next", "M9 4 L17 12 L9 20"},
      {"up", "M4 15 L12 7 L20 15"},
      {"down", "M4 9 L12 17 L20 9"},
      {"menu", "M3.5 6 L20.5 6 M3.5 12 L20.5 12 M3.5 18 L20.5 18"},
      {"settings", "M4 7 L20 7 M4 17 L20 17 F O9 7 3 O15.5 17 3"},
      {"info", "O12 12 9 M12 11 L12 16.8 F O12 7.6 1.3"},
      {"help", "O12 12 9 M9 9.6 C9 5.6 15.2 6 15.2 9.8 C15.2 12 12 12 12 14.2 F O12 17.2 1.2"},
      {"search", "O10.5 10.5 6.8 M15.6 15.6 L21 21"},
      {"filter", "M3 5 L21 5 L14 13 L14 20 L10 18 L10 13 Z"},
      {"sort", "M7 4 L7 20 M3.5 16.5 L7 20 L10.5 16.5 M17 20 L17 4 M13.5 7.5 L17 4 L20.5 7.5"},
      {"close", "M5 5 L19 19 M19 5 L5 19"},
      {"check", "M4 12.5 L10 18.5 L20.5 6"},
      {"plus", "M12 4 L12 20 M4 12 L20 12"},
      {"minus", "M4 12 L20 12"},
      {"chat",
       "M5 4 L19 4 Q21 4 21 6 L21 15 Q21 17 19 17 L11 17 L6.5 21 L6.5 17 L5 17 Q3 17 3 15 L3 6 Q3 4 5 4 Z "
       "M7.5 8.7 L16.5 8.7 M7.5 12.5 L13.5 12.5"},
      {"send", "M3 4 L21.5 12 L3 20 L5.5 12 Z M5.5 12 L13 12"},
      {"lock", "R4.5 10.5 15 10.5 2 M8 10.5 L8 7.5 C8 1.8 16 1.8 16 7.5 L16 10.5 M12 14.5 L12 17"},
      {"heart", "M12 20.5 C-3 11 5.5 -0.5 12 7 C18.5 -0.5 27 11 12 20.5 Z"},
      {"heart-full", "F M12 20.5 C-3 11 5.5 -0.5 12 7 C18.5 -0.5 27 11 12 20.5 Z"},
      {"star", "M12 2.8 L14.9 9 L21.6 9.8 L16.6 14.3 L18 21 L12 17.6 L6 21 L7.4 14.3 L2.4 9.8 L9.1 9 Z"},
      {"star-full",
       "F M12 2.8 L14.9 9 L21.6 9.8 L16.6 14.3 L18 21 L12 17.6 L6 21 L7.4 14.3 L2.4 9.8 L9.1 9 Z"},
      {"spark", "F M12 0 Q13 11 24 12 Q13 13 12 24 Q11 13 0 12 Q11 11 12 0 Z"},
      {"clock", "O12 12 9 M12 6.5 L12 12 L16 14.5"},
      {"calendar", "R3.5 5 17 15.5 2 M3.5 10 L20.5 10 M8 2.5 L8 6.5 M16 2.5 L16 6.5"},
      {"play", "F M6.5 3.5 L20.5 12 L6.5 20.5 Z"},
      {"pause", "F R5.5 4 4.5 16 1 R14 4 4.5 16 1"},
      {"refresh", "A12 12 8.2 40 280 M20.5 3.5 L18.4 7.4 L14.4 5.6"},
      {"edit", "M4 20 L5 15.5 L16.5 4 L20 7.5 L8.5 19 Z M14 6.5 L17.5 10"},
      {"trash",
       "M4 6.5 L20 6.5 M9 6.5 L9 3.5 L15 3.5 L15 6.5 M6 6.5 L7 20.5 L17 20.5 L18 6.5 M10 10.5 L10.3 16.5 M14 "
       "10.5 L13.7 16.5"},
      {"share", "O6 12 2.8 O18 5.5 2.8 O18 18.5 2.8 M8.5 10.7 L15.5 6.8 M8.5 13.3 L15.5 17.2"},
      {"camera", "M3 7.5 L7.5 7.5 L9 4.5 L15 4.5 L16.5 7.5 L21 7.5 L21 19.5 L3 19.5 Z O12 13 3.7"},
      {"picture", "R3 4.5 18 15 2 M3.5 17 L9 11 L13 15.5 L16 12.5 L20.5 17 F O15.8 8.8 1.5"},
      {"eye", "M2.5 12 Q12 0.5 21.5 12 Q12 23.5 2.5 12 Z O12 12 3"},
      {"gift",
       "R3.5 8 17 4.5 1 M5.5 12.5 L5.5 20.5 L18.5 20.5 L18.5 12.5 M12 8 L12 20.5 M12 8 C4 7.5 8 -0.5 12 8 "
       "C16 -0.5 20 7.5 12 8"},
      {"trophy",
       "M7 3.5 L17 3.5 L17 9 C17 16 7 16 7 9 Z M7 5.5 L3.5 5.5 Q3.5 10.5 7.3 10.8 M17 5.5 L20.5 5.5 Q20.5 "
       "10.5 16.7 10.8 M12 14.3 L12 20 M8 20.5 L16 20.5"},
      {"ball", "O12 12 9 M3 12 L21 12 M12 3 L12 21 M5.7 5.6 Q10.5 12 5.7 18.4 M18.3 5.6 Q13.5 12 18.3 18.4"},
      {"whistle",
       "O9 14.5 6 M9 8.5 L21.5 8.5 L21.5 12.8 L14.8 12.8 O9 14.5 1.6 M6.5 5.5 L5.3 2.8 M11.5 5.5 L12.7 2.8"},
      {"coin", "O12 12 9.5 M8.5 8 L15.5 8 L8.5 16 L15.5 16"},
      {"cards", "R8.5 3 12 16 2 M5.5 6.5 L3.5 7 L6 20.5 Q6.3 21.5 7.5 21.3 L13 20.8"},
      {"pack",
       "R5 3 14 18 1 M5 6.5 L19 6.5 M5 17.5 L19 17.5 M12 9.3 L13 11.3 L15 11.5 L13.5 13 L14 15 L12 14 L10 15 "
       "L10.5 13 L9 11.5 L11 11.3 Z"},
      {"box", "M12 2.8 L20.5 7 L20.5 17 L12 21.2 L3.5 17 L3.5 7 Z M3.5 7 L12 11.2 L20.5 7 M12 11.2 L12 21.2"},
      {"swords",
       "M4 4 L16.5 16.5 M20 4 L7.5 16.5 M13.5 18.5 L18.5 13.5 M10.5 18.5 L5.5 13.5 M16.5 16.5 L20 20 M7.5 "
       "16.5 L4 20"},
      {"hammer", "M12.5 4 L20 11.5 M14.5 2.8 L11 6.3 L17.7 13 L21.2 9.5 M13.8 10 L4 19.8"},
      {"map", "M9 4.5 L3 7 L3 20 L9 17.5 L15 20 L21 17.5 L21 4.5 L15 7 Z M9 4.5 L9 17.5 M15 7 L15 20"},
      {"pin", "M12 21.5 C2 11 5.5 2.5 12 2.5 C18.5 2.5 22 11 12 21.5 Z O12 9.5 2.7"},
      {"sound",
       "M3.5 9 L7.5 9 L12.5 4.5 L12.5 19.5 L7.5 15 L3.5 15 Z M16 8.5 Q18.5 12 16 15.5 M18.8 5.5 Q23 12 18.8 "
       "18.5"},
      {"silent", "M3.5 9 L7.5 9 L12.5 4.5 L12.5 19.5 L7.5 15 L3.5 15 Z M16 9.5 L21 14.5 M21 9.5 L16 14.5"},
      {"news",
       "R3 4 15 16.5 2 M18 8.5 L21 8.5 L21 18.5 Q21 20.5 19 20.5 L16 20.5 M6.5 8 L14.5 8 M6.5 12 L14.5 12 "
       "M6.5 16 L11 16"},
      {"quest", "M5 21.5 L5 3.5 L19.5 3.5 L16 8.3 L19.5 13 L5 13"},
      {"wheel", "O12 12 9 O12 12 2 M12 3 L12 10 M12 14 L12 21 M3 12 L10 12 M14 12 L21 12"},
      {"hand",
       "F M9 15 L9 3.6 C9 1.2 12.4 1.2 12.4 3.6 L12.4 10 C12.6 8.4 15.3 8.5 15.3 10.3 L15.3 11 C15.5 9.5 "
       "18.1 "
       "9.7 18.1 11.4 L18.1 12.1 C18.4 10.9 20.7 11.1 20.7 12.8 L20.7 16.2 C20.7 20.2 18.4 22.6 14.8 22.6 "
       "L13.6 "
       "22.6 C10.8 22.6 9.4 21.4 7.8 19 L4 13.9 C2.8 11.9 5.4 10.7 6.6 12.1 Z"},
      {"arc", "A12 12 9.5 90 -270"},
      {"player",
       "F M12 1 C15.6 1 16.6 4 16.2 6.8 C15.9 8.8 14.8 10.4 13.9 11 L13.9 12.6 C18 13.6 21.4 14.6 22.2 18 "
       "L23.5 24 L0.5 24 L1.8 18 C2.6 14.6 6 13.6 10.1 12.6 L10.1 11 C9.2 10.4 8.1 8.8 7.8 6.8 C7.4 4 8.4 1 "
       "12 1 Z"},
  };
  return icons;
}

// Strokes and fills need different painter calls, so each icon keeps them in separate paths.
struct Shape {
  QPainterPath lines, surfaces;
};

// Splits the text at spaces and turns each command with its numbers into calls on one of the two
// paths. The count of numbers isn't checked, so a table entry must give each command as many as it
// reads below: two for M and L, four for Q, six for C, three for O, five for R and A.
Shape ParseShape(const char* text) {
  Shape shape;
  QPainterPath* path = &shape.lines;
  const QStringList words = QString::fromLatin1(text).split(u' ', Qt::SkipEmptyParts);
  // The loop header has no increment because reading the numbers below moves `at` on to the next
  // command.
  for (qsizetype at = 0; at < words.size();) {
    QChar command = words[at][0];
    // Reads the numbers of a path command such as "M3 11", where the first number directly follows the
    // letter.
    QList<double> n;
    // F and Z stand alone as one-letter words, so they add no number here.
    if (words[at].size() > 1) n += words[at].mid(1).toDouble();
    // Stops at the next word that starts with a letter. A minus sign isn't a letter, so "C8.5 2.2
    // 15.5 -0.5" would still be read as one command with four numbers.
    for (++at; at < words.size() && !words[at][0].isLetter(); ++at) n += words[at].toDouble();
    // There is no command to switch back, so an icon's stroked parts must come before its F.
    if (command == u'F') path = &shape.surfaces;
    if (command == u'M') path->moveTo(n[0], n[1]);
    if (command == u'L') path->lineTo(n[0], n[1]);
    if (command == u'Q') path->quadTo(n[0], n[1], n[2], n[3]);
    if (command == u'C') path->cubicTo(n[0], n[1], n[2], n[3], n[4], n[5]);
    if (command == u'Z') path->closeSubpath();
    if (command == u'O') path->addEllipse(QPointF(n[0], n[1]), n[2], n[2]);
    // The third and fourth numbers are a size, not a second corner: "R3 6 11.5 15 2" spans x from
    // 3 to 14.5 and y from 6 to 21.
    if (command == u'R') path->addRoundedRect(n[0], n[1], n[2], n[3], n[4], n[4]);
    if (command == u'A') {
      // Qt describes an arc by the box around its full circle. "A12 12 8.2 40 280" gives a box
      // that starts at 3.8, 3.8 and is 16.4 wide and high.
      const QRectF bounds(n[0] - n[2], n[1] - n[2], 2 * n[2], 2 * n[2]);
      // Without this move, arcTo would first draw a line from the current point to the start of
      // the arc.
      path->arcMoveTo(bounds, n[3]);
      // Qt measures angles counterclockwise from the three o'clock position, so the icon with 90
      // and -270 starts at the top and runs clockwise to nine o'clock.
      path->arcTo(bounds, n[3], n[4]);
    }
  }
  return shape;
}

}  // namespace

// Lets sprites load the app's built-in images. This is in icon.cpp because the linker omits unused files of
// static libraries, and every program with a user interface uses icons.
static void RegisterResourceDrawing() { Sprite::drawResource = DrawResourcePicture; }
// Qt calls the function when the application object is constructed, so no program has to call it
// itself.
Q_COREAPP_STARTUP_FUNCTION(RegisterResourceDrawing)

Icon::Icon(QQuickItem* parent) : Drawing(parent) { setImplicitSize(70, 70); }

// An empty name is a valid state that draws nothing, and checking it here avoids the warning in
// Draw.
void Icon::paint(QPainter* painter) {
  if (!name_.isEmpty()) Draw(painter, boundingRect(), name_, color_, stroke_);
}

// Being static, this also lets other painting code place an icon without creating an item. An
// unknown name logs a warning and leaves the painter untouched.
void Icon::Draw(QPainter* painter, const QRectF& rect, const QString& name, const QColor& color,
                double stroke) {
  const char* text = Outlines().value(name);
  if (!text) return qWarning("Unknown icon: %s", qPrintable(name));
  // Parsed shapes don't depend on color, stroke or size, so the name is a sufficient key. Unknown
  // names have already returned, so the map can't outgrow the icon table.
  static QHash<QString, Shape> shapes;
  if (!shapes.contains(name)) shapes.insert(name, ParseShape(text));
  const Shape& shape = shapes[name];

  // Uses the shorter side to keep the icon square and centers it: in a 100 × 70 rectangle, the
  // side is 70 and the icon starts 15 units from the left edge.
  const double side = qMin(rect.width(), rect.height());
  painter->save();
  painter->translate(rect.center() - QPointF(side, side) / 2);
  // Scaling comes after the translation, which is in the caller's units. It also scales the pen:
  // with a side of 72, a stroke of 2 becomes 6 units wide.
  painter->scale(side / 24, side / 24);
  painter->strokePath(shape.lines, QPen(color, stroke, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
  // QPainterPath fills by the odd-even rule by default, so where two filled shapes of one icon
  // overlap, they leave a hole.
  painter->fillPath(shape.surfaces, color);
  painter->restore();
}
