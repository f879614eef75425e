/**
 * Runs the customer's chat page in the browser. The updates stream delivers the whole conversation
 * each time, and show draws it from scratch, so the page keeps little state of its own. What the
 * customer does is posted to the server, and the result appears through the stream rather than
 * from the response.
 */
const find = (id) => document.getElementById(id);
const [messages, status, typing, composer, text, close] = [
  "messages",
  "status",
  "typing",
  "composer",
  "text",
  "close",
].map(find);
const customer = new URLSearchParams(location.search).get("as");
/**
 * Milliseconds without input after which the customer no longer counts as typing.
 */
const PAUSE = 2000;

const post = (action, body = {}) =>
  fetch(`/customer/${action}?as=${encodeURIComponent(customer)}`, {
    method: "POST",
    headers: { "Content-Type": "application/json" },
    body: JSON.stringify(body),
  });

const createElement = (tag, properties, ...children) => {
  const element = Object.assign(document.createElement(tag), properties);
  element.append(...children);
  return element;
};

const createButton = (event_id, { id, text: words }) =>
  createElement("button", {
    className: "plain",
    type: "button",
    textContent: words,
    onclick: () => post("buttons", { event_id, id }),
  });

/**
 * Words go in through textContent, so markup in a message is shown as text and not run.
 */
function createMessage({ id, from, text: words, author, at, image, buttons = [] }, isSeen) {
  const time = new Date(at).toLocaleTimeString([], { hour: "2-digit", minute: "2-digit" });
  const who = from === "customer" ? "You" : (author ?? "Teammate");
  return createElement(
    "li",
    { className: from },
    image
      ? createElement("img", { src: image, alt: words })
      : createElement("p", { className: "bubble", textContent: words }),
    ...buttons.map((button) => createButton(id, button)),
    createElement("span", {
      className: "quiet",
      textContent: [who, time, isSeen && "Seen"].filter(Boolean).join(" · "),
    }),
  );
}

const scrollToEnd = () => {
  messages.scrollTop = messages.scrollHeight;
};
// Images only get their height once they have loaded.
messages.addEventListener("load", scrollToEnd, true);

/**
 * The id of the last message drawn, and below it the time of the agent's latest message.
 */
let shownId;
let latest;

function markSeen() {
  if (latest && document.visibilityState === "visible") void post("seen", { seen_up_to: latest });
}

function show({ active, agent, agentSeenUpTo, messages: list, isTyping }) {
  const ownLast = list.findLast(({ from }) => from === "customer");
  // Without a time from the agent, Date.parse gives NaN, and a comparison with NaN is false, so
  // the message counts as unseen.
  const isSeen = ownLast && Date.parse(agentSeenUpTo ?? "") >= Date.parse(ownLast.at);
  messages.replaceChildren(...list.map((message) => createMessage(message, isSeen && message === ownLast)));
  status.textContent = active
    ? agent
      ? `${agent} answers you`
      : "You're next in line"
    : "This chat has ended. Write to go on.";
  typing.textContent = isTyping ? `${agent ?? "Somebody"} is typing…` : "";
  close.hidden = !active;
  const last = list.at(-1);
  // Updates without a new last message, such as typing, end here. Otherwise they would pull a
  // customer who has scrolled up back to the end.
  if (last?.id === shownId) return;
  shownId = last?.id;
  scrollToEnd();
  latest = list.findLast(({ from }) => from === "agent")?.at;
  markSeen();
}

const updates = new EventSource(`/customer/updates?as=${encodeURIComponent(customer)}`);
updates.onmessage = ({ data }) => show(JSON.parse(data));
// EventSource reconnects by itself after a lost connection, and the next update overwrites this
// notice.
updates.onerror = () => {
  status.textContent = "The shop can't be reached. Trying again…";
};
document.addEventListener("visibilitychange", markSeen);

let pause;
function stopTyping() {
  clearTimeout(pause);
  pause = undefined;
  void post("typing", { is_typing: false, text: "" });
}
text.addEventListener("input", () => {
  clearTimeout(pause);
  pause = setTimeout(stopTyping, PAUSE);
  void post("typing", { is_typing: true, text: text.value });
});

composer.addEventListener("submit", async (event) => {
  event.preventDefault();
  const words = text.value;
  if (!words.trim()) return;
  text.value = "";
  clearTimeout(pause);
  // A failed connection becomes undefined, so it takes the same path as a refused message.
  const response = await post("messages", { text: words }).catch(() => undefined);
  if (response?.ok) return;
  // Puts the words back only if the customer hasn't begun to write something else.
  text.value ||= words;
  status.textContent = "Your message wasn't sent. Please try again.";
});
text.addEventListener("keydown", (event) => {
  // Shift and Enter make a new line, and during composition Enter only confirms the characters.
  if (event.key !== "Enter" || event.shiftKey || event.isComposing) return;
  event.preventDefault();
  // Unlike submit(), this raises the submit event that the listener above needs.
  composer.requestSubmit();
});
close.addEventListener("click", () => post("close"));
