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
  int CellWidth = 0, CellHeight = 0;
  int CellCount = 0;
  int FixedValue = 0;      // cells in each line of a grid; 0: a single line of cells
  bool IsVertical = true;  // more cells go further down (or up), not sideways
  int Room = 0;            // left free before the first cell and after the last
  int Lead = 0;            // by how much the first cell of a single line is longer than the others

  int FixedLength() const { return IsVertical ? CellHeight : CellWidth; }  // of one cell, the way it grows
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

  // What is seen when the content has moved so far from where its first cell shows.
  Point GetVisibleCellRange(double scrolled) const;
  // Of a cell's corner from the content's corner where the first cell stands, y upwards.
  QPointF GetCellOffset(int index) const;
};
