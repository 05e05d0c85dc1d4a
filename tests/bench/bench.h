#pragma once
#include <QString>

// Defines a benchmark: what it measures, the unit, and the highest allowed value.
//
//   BENCH("CPU usage while nothing moves", "% of a core", 2) { …; return share; }
//
// Each benchmark runs in its own process, with a QGuiApplication. If the highest allowed value is 0, the
// benchmark runs only when another one needs its result: Measured("memory of a minimal window").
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

// Runs another benchmark in its own process, and returns the result.
double Measure(const char* what);
// Like Measure(), but only runs the benchmark once. Later calls return the cached result.
double Measured(const char* what);
// Like Measured(), but returns the lowest of five results, because other programs on the machine can only
// increase them.
double BestMeasured(const char* what);

// Returns a temporary folder that all benchmarks share during one run of the program.
QString BenchFolder();

// Return the CPU time used so far by this thread or by the whole process, in milliseconds. Other programs on
// the machine don't affect it.
double ThreadCpuTime();
double ProcessCpuTime();
// Returns this process's resident memory, in megabytes.
double Megabytes();
// Returns a percentile of the values. For the 99th percentile, pass 0.99 as `share`.
double Percentile(QList<double> values, double share);
