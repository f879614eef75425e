/*
 * Builds replies and forwards in the markup of many mail programs, and checks what
 * prepareEmailHtml shows as html and what it folds into quotedHtml. An entry of PROGRAMS turns the
 * sender's text and the quoted lines into the source of an e-mail, and the same three tests run
 * against each entry. The tables further down add sources that a simple rule would get wrong. They
 * all go through prepare, which names SENT as the earlier message unless a test gives others, so a
 * quote of SENT can be recognized by its words.
 */
import { describe, expect, test } from "vitest";
import { htmlToPlainText } from "@/conversation/text/html-to-plain-text";
import { prepareEmailHtml } from "./email-html";

/** The message that is answered, as the thread shows it. */
const SENT = "Hello Ada,\n\nWhich colour do you want?\nAnd when may we deliver the olive tree?\n\nTom";
/**
 * The blank lines drop out and four lines remain, so slice(0, 2) is the greeting and the first
 * question.
 */
const LINES = SENT.split("\n").filter(Boolean);
/**
 * Escaped already, as it goes straight into HTML. The tests look for a part of its address to see
 * where the header of a quote ended up.
 */
const US = "Birch &amp; Bloom &lt;hello@birchandbloom.example&gt;";

/**
 * A program without split or line gets two empty strings and inBox from the tests below.
 */
interface MailProgram {
  /** The message with a quote of these lines. */
  reply: (text: string, quoted: string) => string;
  /** Ends a quote and starts the next, where the program does that for an answer between the lines. */
  split?: readonly [end: string, start: string];
  /**
   * Wraps one line of text in the block that the program writes for it.
   */
  line?: (text: string) => string;
}

const inBox = (text: string) => `<div>${text}</div>`;
const inParagraph = (text: string) => `<p class="MsoNormal"><span lang="EN-US">${text}<o:p></o:p></span></p>`;

/**
 * An opening tag without its end, as it also starts the second half of a split quote. Its class
 * marks history only within a div that has such a class too. On its own it is something the sender
 * shows, which a test below relies on.
 */
const GMAIL_QUOTE = `<blockquote class="gmail_quote" style="margin:0px 0px 0px 0.8ex;border-left:1px solid rgb(204,204,204);padding-left:1ex">`;
/**
 * The signature goes behind the closed box, so it counts as content below the history. Passing
 * undefined for the box keeps the default class.
 */
const gmail = (introduction: string, box = "gmail_quote gmail_quote_container", signature = ""): MailProgram => ({
  reply: (text, quoted) =>
    `<div dir="ltr">${text}</div><br><div class="${box}"><div dir="ltr" class="gmail_attr">${introduction}<br></div>${GMAIL_QUOTE}${quoted}</blockquote></div>${signature}`,
  split: ["</blockquote>", GMAIL_QUOTE],
});
/**
 * No class or ID marks it as a signature: only the leading dashes tell it from an answer below the
 * quote.
 */
const K9_SIGNATURE = "<br>-- <br>Sent from my Android device with K-9 Mail.";
const GMAIL_SIGNATURE = `<div><br clear="all"></div><br><span class="gmail_signature_prefix">-- </span><br><div dir="ltr" class="gmail_signature">Ada, 0113 496 0001</div>`;

/**
 * The introduction has a blockquote of its own, so even an unanswered reply holds two quotes side
 * by side. The history has to reach to the last of them, and the gap between them must not pass
 * for an answer.
 */
const iPhone = (introduction: string): MailProgram => ({
  reply: (text, quoted) =>
    `<html><head><meta http-equiv="content-type" content="text/html; charset=utf-8"></head><body dir="auto">${text}<br id="lineBreakAtBeginningOfSignature"><div dir="ltr">Sent from my iPhone</div><div dir="ltr"><br><blockquote type="cite">${introduction}<br><br></blockquote></div><blockquote type="cite"><div dir="ltr">${quoted}</div></blockquote></body></html>`,
  split: ['</div></blockquote><div dir="ltr">', '</div><blockquote type="cite"><div dir="ltr">'],
});

/**
 * Here the introduction stands in the same blockquote as the message, so its words come before
 * those of SENT when the quote is compared.
 */
const appleMail = (introduction: string): MailProgram => ({
  reply: (text, quoted) =>
    `<html><body style="overflow-wrap: break-word; -webkit-nbsp-mode: space; line-break: after-white-space;">${text}<br id="lineBreakAtBeginningOfMessage"><div><br><blockquote type="cite"><div>${introduction}</div><br class="Apple-interchange-newline"><div>${quoted}</div></blockquote></div><br></body></html>`,
  split: ["</div></blockquote>", '<blockquote type="cite"><div>'],
});

/**
 * Takes the labels in the order from, sent, to, subject. It writes four bold labels and three
 * breaks, and a header paragraph is recognized from three labels and two breaks on.
 */
const outlookHeader = ([from, sent, to, subject]: string[]) =>
  `<b>${from}:</b> ${US}<br><b>${sent}:</b> 08/12/2026 10:12<br><b>${to}:</b> Ada<br><b>${subject}:</b> Re: 2 trees`;

/**
 * No element encloses the quoted lines: they follow the header up to the end of the e-mail. The
 * mark is a solid top border with a top padding of 3pt, while the units of the other sides differ
 * by region.
 */
const outlookForWindows = (labels: string[], padding = "3.0pt 0cm 0cm 0cm"): MailProgram => ({
  reply: (text, quoted) =>
    `<html xmlns:o="urn:schemas-microsoft-com:office:office"><body lang="EN-GB" link="#0563C1"><div class="WordSection1">${inParagraph(text)}${inParagraph("&nbsp;")}<div><div style="border:none;border-top:solid #E1E1E1 1.0pt;padding:${padding}"><p class="MsoNormal">${outlookHeader(labels)}</p></div></div>${inParagraph("&nbsp;")}${quoted}</div></body></html>`,
  line: inParagraph,
});

/**
 * The rule is a sibling before the header, not a part of it, so it has to be folded along with the
 * header.
 */
const outlookOnTheWeb = (labels: string[]): MailProgram => ({
  reply: (text, quoted) =>
    `<div class="elementToProof" style="font-size: 12pt; color: rgb(0, 0, 0);">${text}</div><div id="appendonsend"></div><hr style="display:inline-block;width:98%" tabindex="-1"><div id="divRplyFwdMsg" dir="ltr"><font face="Calibri, sans-serif" style="font-size:11pt" color="#000000">${outlookHeader(labels)}</font><div>&nbsp;</div></div><div>${quoted}</div>`,
});

const ENGLISH = ["From", "Sent", "To", "Subject"];
const ON = `On Tue, 8 Dec 2026 at 10:12, ${US} wrote:`;

/**
 * The keys appear in the names of the tests.
 */
const PROGRAMS: Record<string, MailProgram> = {
  Gmail: gmail(ON),
  "Gmail before 2025": gmail(ON, "gmail_quote"),
  "Gmail with a signature": gmail(ON, undefined, GMAIL_SIGNATURE),
  "K-9": gmail(ON, "gmail_quote", K9_SIGNATURE),
  "Gmail, German": gmail(`Am Di., 8. Dez. 2026 um 10:12 Uhr schrieb ${US}:`),
  "Gmail, French": gmail(`Le mar. 8 déc. 2026 à 10:12, ${US} a écrit :`),
  "Gmail, Japanese": gmail(`2026年12月8日(火) 10:12 ${US}:`),
  "Gmail, Hebrew": gmail(`‫בתאריך יום ג׳, 8 בדצמ׳ 2026 ב-10:12 מאת ‪${US}‬‏:‬`),
  iPhone: iPhone(`On 8 Dec 2026, at 10:12, ${US} wrote:`),
  "iPhone, Spanish": iPhone(`El 8 dic 2026, a las 10:12, ${US} escribió:`),
  "iPhone, Hebrew": iPhone(`ב-8 בדצמ׳ 2026, בשעה 10:12, ‏${US} כתב/ה:`),
  "Apple Mail": appleMail(`On 8 Dec 2026, at 10:12, ${US} wrote:`),
  "Apple Mail, Japanese": appleMail(`2026/12/08 10:12、${US}のメール:`),
  "Outlook for Windows": outlookForWindows(ENGLISH),
  "Outlook for Windows, German": outlookForWindows(["Von", "Gesendet", "An", "Betreff"]),
  "Outlook for Windows, American": outlookForWindows(ENGLISH, "3.0pt 0in 0in 0in"),
  "Outlook for Windows, without its line": {
    // Without the border, the labels and breaks within the paragraph are the only mark of the
    // history.
    reply: (text, quoted) =>
      `<div class="WordSection1">${inParagraph(text)}<p class="MsoNormal">${outlookHeader(ENGLISH)}</p>${quoted}</div>`,
    line: inParagraph,
  },
  "Outlook on the web": outlookOnTheWeb(ENGLISH),
  "Outlook on the web, French": outlookOnTheWeb(["De", "Envoyé", "À", "Objet"]),
  "Outlook on the web, Japanese": outlookOnTheWeb(["差出人", "送信日時", "宛先", "件名"]),
  "Outlook for phones and Mac": {
    // The container holds the rule, the header and the history together, so its ID alone marks
    // where to cut.
    reply: (text, quoted) =>
      `<div dir="ltr">${text}</div><div id="ms-outlook-mobile-body-separator-line" dir="ltr"><br></div><div id="ms-outlook-mobile-signature">Get <a href="https://aka.ms/o0ukef">Outlook for iOS</a></div><div id="mail-editor-reference-message-container" dir="ltr"><hr style="display: inline-block; width: 98%;"><div style="text-align: left; padding: 3pt 0in 0in; border-width: 1pt medium medium; border-style: solid none none; border-color: rgb(181, 196, 223) currentcolor currentcolor;">${outlookHeader(ENGLISH)}</div>${quoted}</div>`,
  },
  Thunderbird: {
    // The introduction stands outside the blockquote, as its previous sibling, and must be folded
    // with it.
    reply: (text, quoted) =>
      `<p>${text}</p><div class="moz-cite-prefix">${ON}<br></div><blockquote type="cite" cite="mid:1@birchandbloom.example">${quoted}</blockquote><div class="moz-signature">-- <br>Ada</div>`,
    split: ["</blockquote>", '<blockquote type="cite" cite="mid:1@birchandbloom.example">'],
  },
  Roundcube: {
    reply: (text, quoted) =>
      `<p>${text}</p><p id="reply-intro">${ON}</p><blockquote type="cite">${quoted}</blockquote>`,
    split: ["</blockquote>", '<blockquote type="cite">'],
  },
  Yahoo: {
    // The class has a prefix, so it is found only by a part of its name.
    reply: (text, quoted) =>
      `<div class="ydp1yahoo-style-wrap"><div dir="ltr">${text}</div></div><div id="ydp1yahoo_quoted_1" class="ydp1yahoo_quoted"><div><div>${ON}</div><div><br></div><div>${quoted}</div></div></div>`,
  },
  Proton: {
    reply: (text, quoted) =>
      `<div>${text}</div><div class="protonmail_signature_block"><div class="protonmail_signature_block-proton">Sent with Proton Mail</div></div><div class="protonmail_quote">${ON}<br><br><blockquote class="protonmail_quote" type="cite">${quoted}</blockquote><br></div>`,
    split: ["</blockquote>", '<blockquote class="protonmail_quote" type="cite">'],
  },
  "GMX and WEB.DE": {
    // There is no blockquote here: the colour of the left border is what marks the quote.
    reply: (text, quoted) =>
      `<div>${text}</div><div><div name="quote" style="margin:10px 5px 5px 10px; padding: 10px 0 10px 10px; border-left:2px solid #C3D9E5; word-wrap: break-word;"><div style="margin:0 0 10px 0;">${outlookHeader(["Von", "Gesendet", "An", "Betreff"])}</div><div name="quoted-content">${quoted}</div></div></div>`,
  },
  "Samsung, German": {
    // Neither a class nor an ID marks this history. It is found by the title between dashes, as
    // the text after it begins with a label and holds an address.
    reply: (text, quoted) =>
      `<body dir="auto"><div dir="auto">${text}</div><div id="composer_signature" dir="auto">Von meinem Galaxy gesendet</div><div><br></div><div align="left" dir="auto" style="font-size:100%;color:#000000"><div>-------- Ursprüngliche Nachricht --------</div><div>Von: ${US} </div><div>Datum: 08.12.26  10:12  (GMT+01:00) </div><div>An: Ada </div><div>Betreff: Bäume </div><div><br></div></div>${quoted}</body>`,
  },
};

/**
 * A test passes other earlier texts where the quote should be compared with something else than
 * SENT.
 */
const prepare = (source: string, earlier = [SENT]) => prepareEmailHtml(source, [], { getEarlierTexts: () => earlier });

describe.each(Object.entries(PROGRAMS))("a reply by %s", (_, { reply, split = ["", ""], line = inBox }) => {
  const quoted = LINES.map(line).join("");

  test("shows its own text, and folds all that is quoted", () => {
    // The default makes a reply that isn't folded fail at the expectations on quotedHtml.
    const { html, quotedHtml = "" } = prepare(reply("Green, please.", quoted));
    expect(htmlToPlainText(html)).toMatch(/^Green, please\./);
    // Covers the header's address, the message, the rule of some programs and the subject in the
    // last entry, so no part of the introduction may stay behind.
    expect(html).not.toMatch(/birchandbloom|colour|<hr|Bäume/);
    expect(htmlToPlainText(quotedHtml)).toContain("Which colour do you want?");
    expect(quotedHtml).toContain("birchandbloom");
  });

  test("opens wholly with answers between the quoted lines or below them", () => {
    // Joining the two halves puts the answer between them: "</blockquote>", the line "Green", then
    // the tag that opens the next quote. With two empty strings it is just one more line within
    // the quote.
    const answer = split.join(line("Green"));
    // The answer follows the question about the colour and stands before the one about the
    // delivery.
    const between = [...LINES.slice(0, 2).map(line), answer, ...LINES.slice(2).map(line)].join("");
    expect(prepare(reply("My answers are below.", between)).quotedHtml).toBeUndefined();
    // The answer comes after the whole message here, so it is the word "below" or a second quote
    // behind the answer that keeps the e-mail open.
    expect(prepare(reply("My answer is below.", `${quoted}${answer}`)).quotedHtml).toBeUndefined();
    // Some programs leave a line such as "Sent from my iPhone" above the quote even without a
    // text, so the quote may be folded or not. Either way the answer must come last.
    expect(htmlToPlainText(prepare(reply("", quoted) + inBox("Green")).html)).toMatch(/Green$/);
  });

  test("shows an answer that is typed into the quote below the message, and folds the rest", () => {
    // The answer goes in without split, so it sits inside the quote, and nothing above announces
    // it.
    const { html, quotedHtml } = prepare(reply("Thank you!", `${quoted}${line("Green")}`));
    expect(htmlToPlainText(html)).toMatch(/^Thank you![\s\S]*\nGreen\b/);
    // "Tom" ends the message right before the answer, so its absence shows that the cut falls
    // exactly between the two.
    expect(html).not.toMatch(/colour|Tom/);
    // The answer is copied out, not moved, so the folded quote stays complete.
    expect(quotedHtml).toContain("Green");
  });
});

/**
 * The builder above already has the name iPhone, hence the other name here.
 */
const { Gmail, iPhone: Phone, Thunderbird } = PROGRAMS as Record<"Gmail" | "iPhone" | "Thunderbird", MailProgram>;
const QUOTED = LINES.map(inBox).join("");
/**
 * Looks like the title of a quoted message, but no address follows, and the digit 1 stands before
 * the first colon, so it isn't taken for a header.
 */
const ADDRESS = "<div>Thanks!</div><div>---- Delivery address 1 ----</div><div>Name: Ada</div><div>12 Mill Lane</div>";

// The lookahead in one row inserts the address before the introduction without replacing anything.
// Of the two older e-mails, the first lacks an address, a time and a year, so it has no origin.
// The second has the time 10:30, so only its empty header tells that it was reused.
test.each([
  ["below a line with a title", ADDRESS],
  ["below a line with a title, above the history", Gmail.reply(ADDRESS, QUOTED)],
  ["in a contact form", "<p>New message</p>----- Message -----<br>Ship it to 12 Mill Lane"],
  ["as a quote of their own", `<div dir="ltr">Is this right?${GMAIL_QUOTE}12 Mill Lane</blockquote></div>`],
  [
    "just above the line that begins the history",
    Gmail.reply("Hi Tom,", "").replace(
      /(?=<div dir="ltr" class="gmail_attr">)/,
      "<div>Ship it to<br>12 Mill Lane</div>",
    ),
  ],
  ["into an older e-mail, without its header", Gmail.reply("Hi Tom,", "12 Mill Lane").replace(ON, "")],
  ["into an older e-mail, with an empty header", `Hi Tom,<div id="divRplyFwdMsg"><br></div>12 Mill Lane by 10:30`],
  ["below the history", `${Gmail.reply("Thanks!", QUOTED)}<p>12 Mill Lane</p>`],
])("what the sender wrote %s is shown", (_, source) => {
  const { html } = prepare(source);
  expect(html).toContain("12 Mill Lane");
  // Matters for the rows that quote SENT: there the address must be shown while the history is
  // still folded.
  expect(html).not.toContain("colour");
});

/**
 * File names are dropped before the comparison, so one between two quoted lines is no answer.
 */
const LOGO = "<div>&lt;logo.png&gt;</div>";

// In the first row "below" would keep the e-mail open, but the quote is whole and has no answer,
// so the word must refer to something else.
test.each([
  ["the sender mentions something below", Gmail.reply("Green. Send it to the address below.", QUOTED)],
  ["an iPhone names our pictures", Phone.reply("Green", LINES.map((line) => inBox(line) + LOGO).join(""))],
  ["the quote holds another one", Thunderbird.reply("Green", Thunderbird.reply(QUOTED, "Two trees, please"))],
])("the history is folded where %s", (_, source) => {
  const { html, quotedHtml } = prepare(source);
  expect(quotedHtml).toContain("colour");
  expect(html).not.toMatch(/colour|logo|wrote/);
});

test("a message that was changed within the quote is shown where the sender says so", () => {
  // The changed line has 31 of the message's 62 letters. The other 31 are just the half needed to
  // recognize it, but it isn't whole, so "in red" keeps the e-mail open.
  const { quotedHtml } = prepare(Gmail.reply("My changes are in red.", QUOTED.replace("olive", "lemon")));
  expect(quotedHtml).toBeUndefined();
});

test("history is found in time that grows with the e-mail", () => {
  const start = performance.now();
  // The long run has no space or stop that could end a search early. The earlier texts have 20,000
  // and 400 sentences, both above the limit of 300, so they are left out before any comparison.
  prepare(`Hello<blockquote type="cite">${"a".repeat(60_000)}</blockquote>`, ["ab.".repeat(20_000), "ab.".repeat(400)]);
  expect(performance.now() - start).toBeLessThan(1000);
});

/**
 * Shares no sentence with SENT, so it can't be recognized as an earlier message.
 */
const RECEIPT = "<table><tr><td>Olive tree</td><td>$48.00</td></tr></table>";
/**
 * Holds an address and a year, as a quoted reply does. The label at its start is what tells it
 * from one.
 */
const FORWARDED =
  "<b>From:</b> Shop &lt;a@shop.example&gt;<br><b>Date:</b> 8 Dec 2026<br><b>Subject:</b> Receipt<br><br>";

// Forwards use much of the markup of replies. They open because their text begins with a label
// such as "From:", because their box holds no quote, or because the receipt stands above the quote
// in it.
test.each([
  [
    "Gmail",
    `<br><div class="gmail_quote gmail_quote_container"><div dir="ltr" class="gmail_attr">---------- Forwarded message ---------<br>From: <strong class="gmail_sendername" dir="auto">Shop</strong> <br>Date: Tue, 8 Dec 2026<br></div><br><br>${RECEIPT}</div>`,
  ],
  [
    "Gmail, with a history",
    `<br><div class="gmail_quote"><div dir="ltr" class="gmail_attr">---------- Weitergeleitete Nachricht ---------<br>Von: Shop<br></div>${RECEIPT}<div class="gmail_quote"><div class="gmail_attr">${ON}</div>${GMAIL_QUOTE}Earlier</blockquote></div></div>`,
  ],
  [
    "iPhone",
    `<div dir="ltr"><br><blockquote type="cite">Anfang der weitergeleiteten Nachricht:<br><br></blockquote></div><blockquote type="cite"><div dir="ltr">${FORWARDED}</div></blockquote><blockquote type="cite">${RECEIPT}</blockquote>`,
  ],
  [
    "Apple Mail, Japanese",
    `<div><br><blockquote type="cite"><div>転送されたメッセージ:</div><br class="Apple-interchange-newline">${FORWARDED}${RECEIPT}</blockquote></div>`,
  ],
  ["Outlook for Windows", outlookForWindows(ENGLISH).reply("", RECEIPT)],
  ["Outlook on the web", outlookOnTheWeb(ENGLISH).reply("", RECEIPT)],
  [
    "Thunderbird",
    `<div class="moz-forward-container"><br><br>-------- Forwarded Message --------<table class="moz-email-headers-table"><tr><th>Subject: </th><td>Receipt</td></tr></table>${RECEIPT}<blockquote type="cite">Earlier</blockquote></div>`,
  ],
  ["Yahoo", `<div class="yahoo_quoted"><div>----- Forwarded Message -----</div>${FORWARDED}${RECEIPT}</div>`],
  [
    "Proton",
    `<div class="protonmail_quote">------- Forwarded Message -------<br>From: Shop<br>Date: On Tuesday, 8 December 2026<br><br><blockquote class="protonmail_quote" type="cite">${RECEIPT}</blockquote></div>`,
  ],
])("an e-mail that %s forwards opens wholly, also with a word of the sender's", (_, forwarded) => {
  // With nothing above it a quote is shown anyway, so this sentence makes the test depend on
  // recognizing the forward.
  const { html, quotedHtml } = prepare(`<div>Please pay this.</div>${forwarded}`);
  expect(html).toContain("$48.00");
  expect(quotedHtml).toBeUndefined();
});
