import Store
import Ui

CoinsList { margin: Theme.margin }
