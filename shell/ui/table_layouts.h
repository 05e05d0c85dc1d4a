#pragma once
#include <QPointF>
#include <climits>

// A range of indexes from x to y, inclusive.
struct Point {
  int x = INT_MAX, y = INT_MIN;  // the range is empty by default
  bool operator==(const Point&) const = default;
  bool IsEmpty() const { return x > y; }
  bool Contains(int index) const { return x <= index && index <= y; }
};

// The positions of equally sized cells in a list or grid.
struct UniformSpacer {
  int CellWidth = 0, CellHeight = 0;
  int CellCount = 0;
  int FixedValue = 0;  // cells per row of a vertical grid, or per column of a horizontal one; 0 for a list
  bool IsVertical = true;
  int Room = 0;  // empty space before the first cell and after the last one
  int Lead = 0;  // extra length of the first cell of a list

  // Length of a cell along the scroll direction.
  int FixedLength() const { return IsVertical ? CellHeight : CellWidth; }
  int TotalSize() const;
  // A cell's horizontal and vertical distance from the corner where the list starts.
  QPoint GetPosition(int index) const;
  // Returns the cells visible between two positions along the scroll direction. In a grid, the range can end
  // with an extra off-screen cell, the first one of the next row or column, which is harmless.
  Point GetVisibleCellRange(int screenStart, int screenEnd) const;
};

// The direction in which a list or grid fills up.
struct Flow {
  enum Kind { TopToBottom, BottomToTop, LeftToRight, RightToLeft };

  Kind kind = TopToBottom;
  UniformSpacer spacer;
  int viewLength = 0;  // length of the visible part of the list

  // Returns the cells visible after scrolling this far from the start of the list.
  Point GetVisibleCellRange(double scrolled) const;
  // A cell's offset from the corner where the list starts. Positive y is up.
  QPointF GetCellOffset(int index) const;
};
