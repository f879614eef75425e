// A small chat with the support team of Ruxo App, whose one member acknowledges every message after a moment. It runs
// in the page like the real widget, and keeps the conversation for as long as the window is open.
(() => {
  const STORAGE_KEY = "support-chat";
  const REPLY_DELAY = 2000;
  // Maps the commands that change visibility to the state each leads to.
  const COMMANDS = { maximize: "maximized", minimize: "minimized", hide: "hidden" };
  const STYLE = `
    :host { position: fixed; right: 24px; bottom: 24px; z-index: 900; font: 14px/20px system-ui; color: CanvasText }
    section { display: flex; flex-direction: column; width: min(340px, 100vw - 48px); height: min(460px, 100vh - 48px);
      border: 1px solid #8888; border-radius: 12px; background: Canvas; box-shadow: 0 8px 32px #0004 }
    header, form { display: flex; gap: 8px; padding: 12px }
    h2 { flex: 1; margin: 0; font-size: 16px }
    ol { flex: 1; margin: 0; padding: 0 12px; overflow-y: auto; list-style: none }
    li { width: fit-content; max-width: 80%; padding: 8px 12px; margin: 8px 0; border-radius: 12px; background: #8883;
      overflow-wrap: anywhere }
    li.customer { margin-left: auto; background: #0e55df; color: #fff }
    input { flex: 1; min-width: 0 }
    input, button { padding: 6px 10px; border: 1px solid #8888; border-radius: 8px; background: Canvas; color: CanvasText;
      font: inherit }
    [hidden] { display: none }`;

  const widget = window.QuintaroWidget;
  const listeners = {};
  // Restores the conversation of this browser tab after a reload; a first visit starts with an
  // empty list.
  const messages = JSON.parse(sessionStorage.getItem(STORAGE_KEY) ?? "[]");
  const state = { visibility: "hidden", availability: "online" };
  // Replies still to come, kept so that destroy can cancel them.
  const timers = new Set();

  const host = document.createElement("div");
  // The shadow root keeps the page's styles off the chat's elements and the chat's styles off the
  // page.
  const root = host.attachShadow({ mode: "open" });
  root.innerHTML = `<style>${STYLE}</style>
    <section aria-label="Support chat">
      <header><h2>Ruxo support</h2><button data-call="minimize">Minimize</button><button data-call="hide">Close</button></header>
      <ol aria-live="polite"></ol>
      <form><input aria-label="Message to support" autocomplete="off" required><button>Send</button></form>
    </section>
    <button data-call="maximize">Support chat</button>`;
  const [panel, list, form, input] = ["section", "ol", "form", "input"].map((name) => root.querySelector(name));
  const launcher = root.querySelector("[data-call=maximize]");

  const emit = (event, payload) => {
    for (const handler of [...(listeners[event] ?? [])]) handler(payload);
  };

  // Only draws a message, which lets the stored ones be drawn again without being saved or
  // announced twice. Using textContent shows typed markup as plain text.
  function show({ type, text }) {
    const item = Object.assign(document.createElement("li"), { className: type, textContent: text });
    list.append(item);
    list.scrollTop = list.scrollHeight;
  }

  // The message is stored and drawn before listeners hear of it, so a handler finds the chat up to
  // date.
  function add(type, text) {
    messages.push({ type, text });
    sessionStorage.setItem(STORAGE_KEY, JSON.stringify(messages));
    show({ type, text });
    emit("new_event", { type: "message", author: { type }, text });
  }

  // Each message gets its own reply two seconds later, so three quick messages bring three
  // replies.
  function send(text) {
    add("customer", text);
    const timer = setTimeout(() => {
      timers.delete(timer);
      add("agent", "Thanks for your message! We are looking into it, and write to you here.");
    }, REPLY_DELAY);
    timers.add(timer);
  }

  // Showing the chat again while it is open still fills in the draft and moves the focus, but
  // emits nothing, since the state has not changed.
  function setVisibility(visibility, { messageDraft } = {}) {
    panel.hidden = visibility !== "maximized";
    launcher.hidden = visibility !== "minimized";
    // Hiding takes the whole chat out of the page; its messages and input stay in memory for when
    // it is appended again.
    if (visibility === "hidden") host.remove();
    else document.body.append(host);
    if (messageDraft) input.value = messageDraft;
    // A menu that opened the chat gives the focus back to its own button first.
    if (visibility === "maximized") setTimeout(() => input.focus(), 300);
    if (visibility === state.visibility) return;
    state.visibility = visibility;
    emit("visibility_changed", { visibility });
  }

  function call(method, options) {
    if (COMMANDS[method]) setVisibility(COMMANDS[method], options);
    else if (method === "send_message") send(options.text);
    else if (method === "destroy") {
      timers.forEach(clearTimeout);
      host.remove();
    }
  }

  const commands = {
    // Adding and removing a handler both replace the array, so a handler that removes itself does
    // not disturb an emit in progress.
    on: (event, handler) => {
      listeners[event] = [...(listeners[event] ?? []), handler];
    },
    off: (event, handler) => {
      listeners[event] = listeners[event]?.filter((other) => other !== handler);
    },
    // Hands out a copy, so the page cannot alter the chat's own state.
    get: (name) => (name === "state" ? { ...state } : undefined),
    call,
  };

  // One listener serves all buttons with a data-call; clicks elsewhere have none and do nothing.
  root.addEventListener("click", ({ target }) => target.dataset.call && call(target.dataset.call));
  form.addEventListener("submit", (event) => {
    // Keeps the browser from submitting the form and leaving the page.
    event.preventDefault();
    send(input.value);
    form.reset();
  });

  messages.forEach(show);
  // From here on commands run at once. Those that the page queued before the script loaded follow
  // in their order, so handlers registered that way are in place when "ready" is emitted. Emitting
  // it earlier would miss them.
  widget._h = (command, args) => commands[command]?.(...args);
  for (const [command, args] of widget._q.splice(0)) widget._h(command, args);
  window.QTRO_API?.on_after_load?.();
  emit("ready", { state: { ...state } });
})();
