#pragma once
#include <QString>

// Defines a row of the results: what is measured, the unit, and the highest value that is allowed.
//
//   BENCH("CPU usage while nothing moves", "% of a core", 2) { …; return share; }
//
// Each row runs in its own process, with a QGuiApplication. A row with a maximum of 0 isn't shown. It only
// provides a value for other rows: Measured("memory of a minimal window").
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

// Returns the value of another row, which is measured in its own process, and only once per run of the
// program.
double Measured(const char* what);
// Returns the lowest of five values, because other programs on the machine can only increase them.
double BestMeasured(const char* what);

// Returns a temporary folder that all rows share during one run of the program.
QString BenchFolder();

// Return the CPU time that this thread, or the whole process, has used so far, in milliseconds. Other
// programs on the machine don't affect it.
double ThreadCpuTime();
double ProcessCpuTime();
// Returns how much memory this process uses.
double Megabytes();
// Returns a percentile of the values. `share` is from 0 to 1, for example 0.99 for the 99th percentile.
double Percentile(QList<double> values, double share);
