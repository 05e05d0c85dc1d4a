#include "tests/bench/bench.h"
