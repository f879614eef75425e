/**
 * The newer top-level domains that businesses use, which the link detector doesn't know by itself. Words that begin
 * sentences, such as "how", "now" and "call", are left out: people forget the blank after a full stop.
 */
export const NEWER_TOP_LEVEL_DOMAINS = `
  academy agency app art attorney auction audio baby bank bar beauty beer berlin bet bike bio blog boutique brussels
  build builders business cab cafe camp capital car cards care careers cars casa casino catering center church city
  claims cleaning clinic clothing cloud club coach codes coffee community company computer construction consulting
  contractors courses credit cruises dating deals delivery dental dentist design dev diamonds digital discount doctor
  dog domains education email energy engineer engineering enterprises equipment estate events exchange expert express
  farm fashion film finance financial fish fitness flights florist flowers football forsale foundation fund furniture
  gallery games garden gifts glass global gmbh gold golf graphics green group guide guru hamburg haus health
  healthcare holdings holiday homes horse hospital host hosting hotel house immo industries ink institute insurance
  international investments jewelry jobs kids kitchen koeln land law lawyer legal life lighting limited link live
  loans london ltd luxury maison management market marketing media mobi moda motorcycles music network news ngo nyc
  online organic paris partners parts pharmacy photo photography photos pictures pizza plumbing press productions
  promo properties property pub recipes rent rentals restaurant reviews rocks salon school scot services shoes
  shopping singles site ski soccer social software solar solutions space storage store studio style supplies supply
  support surf surgery swiss systems tattoo tax taxi team tech technology tennis theater tickets tienda tips tires
  tokyo tools tours town toys trade training travel university vacations ventures vet video villas vin vip vision
  vodka voyage wedding wien wiki wine works world wtf xyz yachts yoga zone
`
  .trim()
  .split(/\s+/);
