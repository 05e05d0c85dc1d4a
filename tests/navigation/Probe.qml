import Probes

Probe {}
