import Shell

AlertBody {}
