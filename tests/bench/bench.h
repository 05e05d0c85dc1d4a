#pragma once
#include <QString>

// One row of the table: what is measured, in which unit, and the most that is allowed.
//
//   BENCH("a scene in which nothing moves", "% of a core", 2) { …; return share; }
//
// Each row runs in a process of its own, with a QGuiApplication. A row without a limit (0) is there for
// others to compare with: Measured("memory of a bare window").
#define BENCH(what, unit, atMost) BENCH_IN(what, unit, atMost, __COUNTER__)
#define BENCH_IN(what, unit, atMost, number) BENCH_AS(what, unit, atMost, number)
#define BENCH_AS(what, unit, atMost, number)                              \
  static double measure##number();                                        \
  static const BenchRow row##number(what, unit, atMost, measure##number); \
  static double measure##number()

struct BenchRow {
  BenchRow(const char* what, const char* unit, double atMost, double (*measure)());
  const char *what, *unit;
  double atMost;
  double (*measure)();
};

// Another row, measured in a process of its own, and once in a run of the program.
double Measured(const char* what);
// The best of five: whatever else runs on the machine only adds to what a row takes.
double BestMeasured(const char* what);

// What belongs to one run of the program.
QString BenchFolder();

// What this thread, or the whole process, has worked so far; what else runs on the machine does not count.
double WorkedMilliseconds();
double WorkedSinceStart();
// What this process holds in memory.
double Megabytes();
// The value that this share (0 to 1) of them stays below.
double Percentile(QList<double> values, double share);
