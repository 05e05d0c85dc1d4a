import Cardhunter

ARViewController {}
