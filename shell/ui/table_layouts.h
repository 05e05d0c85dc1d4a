#pragma once
#include <QPointF>
#include <climits>

// A stretch of indexes, first and last included.
struct Point {
  int x = INT_MAX, y = INT_MIN;  // as it stands here: empty
  bool operator==(const Point&) const = default;
  bool IsEmpty() const { return x > y; }
  bool Contains(int index) const { return x <= index && index <= y; }
};

// Where equally sized cells stand, in a line or in a grid that grows line by line.
struct UniformSpacer {
  int CellWidth = 0;   // in a single line: the cell's extent along it
  int CellHeight = 0;  // used by grids only
  int CellCount = 0;
  int FixedValue = 0;  // cells in each line of a grid; 0: a single line of cells
  bool IsVertical = true;

  int FixedLength() const { return FixedValue && IsVertical ? CellHeight : CellWidth; }
  int TotalSize() const;
  // From the corner where the first cell stands; both coordinates grow away from it.
  QPoint GetPosition(int index) const;
  // The cells that a stretch of the content shows. A grid adds one cell of the line after it.
  Point GetVisibleCellRange(int screenStart, int screenEnd) const;
};

// From where and in which direction the cells run.
struct Flow {
  enum Kind { TopToBottom, BottomToTop, LeftToRight, RightToLeft };

  Kind kind = TopToBottom;
  UniformSpacer spacer;
  int viewLength = 0;  // how much of the content is seen at once

  // The range seen when the content stands at an anchored position (y upwards).
  Point GetVisibleCellRange(QPointF contentPosition) const;
  // Of a cell's corner from the content's corner of the same kind, y upwards. The padding moves all cells of
  // a line; in a grid the first row and the first column stay where they are.
  QPointF GetCellOffset(int index, int paddingX = 0, int paddingY = 0) const;
};
