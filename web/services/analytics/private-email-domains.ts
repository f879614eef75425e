/** Free e-mail providers, whose addresses don't identify a business. In alphabetical order. */
const DOMAINS =
  "126.com,139.com,163.com,189.cn,20minutemail.com,21cn.com,abv.bg,aim.com,alice.it,aliceadsl.fr,aliyun.com," +
  "aol.co.uk,aol.com,aol.de,aol.fr,arcor.de,arnet.com.ar,att.net,bell.net,bellsouth.net,bezeqint.net,bigmir.net," +
  "bigpond.com,bigpond.net.au,bk.ru,blueyonder.co.uk,bluewin.ch,bol.com.br,bredband.net,btinternet.com," +
  "btopenworld.com,caramail.com,centrum.cz,centrum.sk,centurylink.net,charter.net,chello.nl,clubinternet.fr," +
  "comcast.net,cox.net,daum.net,duck.com,earthlink.net,eircom.net,email.com,email.cz,email.it,embarqmail.com," +
  "eresmas.com,fastmail.com,fastmail.fm,fastwebnet.it,fibertel.com.ar,foxmail.com,free.fr,freemail.hu,freenet.de," +
  "frontier.com,frontiernet.net,gawab.com,globo.com,globomail.com,gmail.com,gmx.at,gmx.ch,gmx.com,gmx.de,gmx.fr," +
  "gmx.net,googlemail.com,guerrillamail.com,hanmail.net,hetnet.nl,hey.com,home.nl,hotmail.be," +
  "hotmail.ca,hotmail.ch,hotmail.co.il,hotmail.co.jp,hotmail.co.nz,hotmail.co.th,hotmail.co.uk,hotmail.com," +
  "hotmail.com.ar,hotmail.com.au,hotmail.com.br,hotmail.com.tr,hotmail.de,hotmail.dk,hotmail.es,hotmail.fi," +
  "hotmail.fr,hotmail.gr,hotmail.it,hotmail.nl,hotmail.no,hotmail.se,hushmail.com,i.ua,icloud.com,ig.com.br," +
  "iinet.net.au,inbox.com,inbox.lt,inbox.lv,inbox.ru,inet.hu,interia.eu,interia.pl,juno.com,kabelmail.de,kpnmail.nl," +
  "laposte.net,libero.it,list.ru,live.at,live.be,live.ca,live.cl,live.cn,live.co.uk,live.co.za,live.com," +
  "live.com.ar,live.com.au,live.com.mx,live.com.pt,live.de,live.dk,live.fr,live.ie,live.in,live.it,live.jp,live.nl," +
  "live.no,live.ru,live.se,lycos.com,mac.com,mail.bg,mail.com,mail.de,mail.ee,mail.ru,mailbox.org,mailinator.com," +
  "me.com,mindspring.com,msn.com,mynet.com,naver.com,nate.com,neuf.fr,noos.fr,ntlworld.com,numericable.fr,o2.co.uk," +
  "o2.pl,onet.eu,onet.pl,online.de,online.no,op.pl,optonline.net,optusnet.com.au,orange.es,orange.fr," +
  "outlook.at,outlook.be,outlook.cl,outlook.co.id,outlook.co.il,outlook.co.th,outlook.com,outlook.com.ar," +
  "outlook.com.au,outlook.com.br,outlook.com.gr,outlook.com.tr,outlook.com.vn,outlook.cz,outlook.de,outlook.dk," +
  "outlook.es,outlook.fr,outlook.hu,outlook.ie,outlook.in,outlook.it,outlook.jp,outlook.kr,outlook.lv,outlook.my," +
  "outlook.ph,outlook.pt,outlook.sa,outlook.sg,outlook.sk,ozemail.com.au,planet.nl,pm.me,poczta.fm,poczta.onet.pl," +
  "posteo.de,posteo.net,post.cz,post.com,prodigy.net,proton.me,protonmail.ch,protonmail.com,qq.com,r7.com," +
  "rambler.ru,rediffmail.com,roadrunner.com,rocketmail.com,rogers.com,runbox.com,sapo.pt,sbcglobal.net,scarlet.be," +
  "seznam.cz,sfr.fr,shaw.ca,sina.cn,sina.com,sky.com,skynet.be,sohu.com,speedy.com.ar,spray.se,suddenlink.net," +
  "sympatico.ca,t-online.de,t-online.hu,talk21.com,talktalk.net,tele2.nl,telefonica.net,telenet.be,telia.com," +
  "telus.net,temp-mail.org,teletu.it,terra.com.br,terra.es,tin.it,tiscali.co.uk,tiscali.it,tlen.pl,tuta.com," +
  "tuta.io,tutamail.com,tutanota.com,tutanota.de,tvcablenet.be,ukr.net,unitybox.de,uol.com.br,upcmail.nl,usa.net," +
  "verizon.net,videotron.ca,vip.163.com,vip.qq.com,virgilio.it,virgin.net,virginmedia.com,vodafone.de,voila.fr," +
  "wanadoo.es,wanadoo.fr,wavecable.com,web.de,webmail.co.za,westnet.com.au,windowslive.com,windstream.net,wp.pl," +
  "xs4all.nl,xtra.co.nz,ya.ru,yahoo.ae,yahoo.at,yahoo.be,yahoo.ca,yahoo.ch,yahoo.cl,yahoo.cn,yahoo.co.id," +
  "yahoo.co.il,yahoo.co.in,yahoo.co.jp,yahoo.co.kr,yahoo.co.nz,yahoo.co.th,yahoo.co.uk,yahoo.co.za,yahoo.com," +
  "yahoo.com.ar,yahoo.com.au,yahoo.com.br,yahoo.com.cn,yahoo.com.co,yahoo.com.hk,yahoo.com.mx,yahoo.com.my," +
  "yahoo.com.pe,yahoo.com.ph,yahoo.com.sg,yahoo.com.tr,yahoo.com.tw,yahoo.com.vn,yahoo.cz,yahoo.de,yahoo.dk," +
  "yahoo.es,yahoo.fi,yahoo.fr,yahoo.gr,yahoo.hu,yahoo.ie,yahoo.in,yahoo.it,yahoo.jp,yahoo.nl,yahoo.no,yahoo.pl," +
  "yahoo.pt,yahoo.ro,yahoo.ru,yahoo.se,yandex.by,yandex.com,yandex.kz,yandex.ru,yandex.ua,yeah.net,ymail.com," +
  "yopmail.com,zoho.com,zohomail.com,zoznam.sk";

/**
 * Built once when the module loads; lookups then compare whole domains. A new entry must be in
 * lower case and without spaces, because nothing is normalised here. Each line of the list except
 * the last must keep its trailing comma: without the one after "aliyun.com", the concatenation
 * would yield the single entry "aliyun.comaol.co.uk" and lose both domains. Repeated entries would
 * do no harm, as a set keeps one of them, and the alphabetical order matters only to readers.
 */
export const privateEmailDomains: ReadonlySet<string> = new Set(DOMAINS.split(","));

/** A user counts as a business if their e-mail address is on a custom domain. */
export function getUserType(email: string): "business" | "private" {
  const domain = email.slice(email.lastIndexOf("@") + 1).toLowerCase();
  // Only an exact match is private, and everything else counts as business, including an empty
  // text. A subdomain doesn't inherit from its parent, which is why "vip.qq.com" is listed next to
  // "qq.com". A provider missing from the list therefore makes its users look like businesses.
  return privateEmailDomains.has(domain) ? "private" : "business";
}
