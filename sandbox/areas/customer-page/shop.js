/**
 * Asks the shop once a second whether a greeting is due, draws it and sends the visitor's answer
 * back. Whether the box is hidden is the state that all steps share: a visible greeting stops the
 * asking, and any answer hides it again.
 */
const box = document.getElementById("greeting");
const POLL_INTERVAL = 1000;

async function post(action, body = {}) {
  const response = await fetch(`/customer/shop/${action}${location.search}`, {
    method: "POST",
    headers: { "Content-Type": "application/json" },
    body: JSON.stringify(body),
  });
  // A refused request becomes an empty object, so callers find no greeting and no chat and do
  // nothing.
  return response.ok ? response.json() : {};
}

const create = (tag, properties) => Object.assign(document.createElement(tag), properties);

async function respond(action, body) {
  const { chat_id } = await post(action, body);
  box.hidden = true;
  // Loads the shop again, for the same visitor and page.
  if (chat_id) location.assign(`/customer/${location.search}`);
}

function press({ postback_id, type, value }) {
  if (type === "copy") void navigator.clipboard.writeText(value);
  if (type === "phone") open(`tel:${value}`);
  // Other schemes open nothing, but the postback below is still sent.
  if ((type === "url" || type === "webview") && /^https?:\/\//i.test(value)) open(value, "_blank", "noopener");
  return respond("greeting/respond", { postback_id });
}

function createReplyForm() {
  const input = create("input", { placeholder: "Write a message…", ariaLabel: "Message", required: true });
  const form = create("form");
  form.append(input);
  form.addEventListener("submit", (event) => {
    event.preventDefault();
    void respond("greeting/respond", { text: input.value });
  });
  return form;
}

/**
 * Without a rich message, the greeting's plain text becomes the title. Absent parts are falsy and
 * get filtered out.
 */
function show({ rich_message, properties }) {
  const plain = { title: properties["greeting-message_text"] };
  const { title, subtitle, image, buttons = [] } = rich_message?.elements[0] ?? plain;
  const parts = [
    create("button", { className: "plain", textContent: "Close", onclick: () => respond("greeting/close") }),
    image && create("img", { src: image.url, alt: image.alternative_text ?? "" }),
    title && create("strong", { textContent: title }),
    subtitle && create("span", { className: "quiet", textContent: subtitle }),
    ...buttons.map((button) =>
      create("button", {
        className: button.role === "primary" ? "" : "plain",
        textContent: button.text,
        onclick: () => press(button),
      }),
    ),
    properties.addon && createReplyForm(),
  ];
  box.replaceChildren(...parts.filter(Boolean));
  box.hidden = false;
}

async function check(is_leaving) {
  if (!box.hidden) return;
  const { greeting } = await post("greeting", { is_leaving });
  // Looks at the box again, because a check for leaving may have filled it during the request.
  if (greeting && box.hidden) show(greeting);
}

// The last argument is handed to check as `is_leaving`.
setInterval(check, POLL_INTERVAL, false);
document.documentElement.addEventListener("mouseleave", () => check(true));
void check(false);
