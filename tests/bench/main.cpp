#include <time.h>
#include <unistd.h>

#include <QFile>
#include <QGuiApplication>
#include <QProcess>
#include <QTemporaryDir>
#include <algorithm>
#include <cstdio>
#include <functional>
#include <optional>
#include <vector>

#include "engine/environment.h"
#include "tests/bench/bench.h"

namespace {

std::vector<const BenchRow*>& Rows() {
  static std::vector<const BenchRow*> rows;
  return rows;
}

double Now(clockid_t clock) {
  timespec time;
  clock_gettime(clock, &time);
  return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

}  // namespace

BenchRow::BenchRow(const char* what, const char* unit, double atMost, double (*measure)())
    : what(what), unit(unit), atMost(atMost), measure(measure) {
  Rows().push_back(this);
}

QString BenchFolder() { return qEnvironmentVariable("BENCH_FOLDER"); }

double Measure(const char* what) {
  QProcess process;
  process.setProcessChannelMode(QProcess::ForwardedErrorChannel);
  process.start(QCoreApplication::applicationFilePath(), {"--row", what});
  process.waitForFinished(-1);
  bool isNumber = false;
  const double value = process.readAllStandardOutput().trimmed().toDouble(&isNumber);
  if (!isNumber || process.exitCode()) qFatal("\"%s\" could not be measured", what);
  return value;
}

// Measures a value only once per run and caches it in a file, because several benchmarks need the same values
// and each one runs in its own process.
static double Cached(const QString& name, const std::function<double()>& measure) {
  QFile file(BenchFolder() + "/" + name);
  if (file.open(QIODevice::ReadOnly)) return file.readAll().toDouble();
  const double value = measure();
  if (file.open(QIODevice::WriteOnly)) file.write(QByteArray::number(value, 'g', 17));
  return value;
}

double Measured(const char* what) {
  return Cached(what, [what] { return Measure(what); });
}

double BestMeasured(const char* what) {
  return Cached(QStringLiteral("best of ") + what, [what] {
    double best = Measured(what);
    for (int run = 1; run < 5; ++run) best = qMin(best, Measure(what));
    return best;
  });
}

double ThreadCpuTime() { return Now(CLOCK_THREAD_CPUTIME_ID); }
double ProcessCpuTime() { return Now(CLOCK_PROCESS_CPUTIME_ID); }

double Megabytes() {
  QFile file("/proc/self/statm");
  file.open(QIODevice::ReadOnly);
  return file.readAll().split(' ').value(1).toDouble() * double(sysconf(_SC_PAGESIZE)) / (1 << 20);
}

double Percentile(QList<double> values, double share) {
  const auto at = values.begin() + qsizetype(share * double(values.size() - 1));
  std::nth_element(values.begin(), at, values.end());
  return *at;
}

int main(int argc, char** argv) {
  ConfigureEnvironment();
  QGuiApplication app(argc, argv);
  std::optional<QTemporaryDir> folder;
  if (BenchFolder().isEmpty()) qputenv("BENCH_FOLDER", folder.emplace().path().toUtf8());
  const QStringList arguments = app.arguments();
  if (arguments.value(1) == "--row") {
    for (const BenchRow* row : Rows())
      if (arguments.value(2) == row->what) {
        std::printf("%f\n", row->measure());
        return 0;
      }
    return 2;
  }

  // If an argument is given, runs only the benchmarks whose names contain it.
  const QString wanted = arguments.value(1);
  bool isGood = true;
  std::printf("%-74s %10s %10s\n", "what", "measured", "at most");
  for (const BenchRow* row : Rows()) {
    if (!row->atMost || !QString(row->what).contains(wanted)) continue;
    const double value = Measured(row->what);
    const bool isOk = value <= row->atMost;
    isGood = isGood && isOk;
    std::printf("%-74s %10.2f %10.2f  %-14s %s\n", row->what, value, row->atMost, row->unit,
                isOk ? "ok" : "MISSED");
    std::fflush(stdout);
  }
  return isGood ? 0 : 1;
}
