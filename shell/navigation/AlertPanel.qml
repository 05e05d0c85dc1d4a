import Navigation

AlertBody {}
