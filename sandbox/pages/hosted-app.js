// What the applications in the page's frames have in common. Their own scripts find it in `window.hostedApp`.

const alarm = document.querySelector(".alarm");
/**
 * Comes from the URL's fragment, such as `#access_token=abc`. `call` reads this variable at each
 * request, so a token that the parent sends later counts from the next request on.
 */
let token = new URLSearchParams(location.hash.slice(1)).get("access_token");
let onToken;

const post = (type, payload) => parent.postMessage({ type, payload }, "*");

function create(tag, properties, ...children) {
  const element = Object.assign(document.createElement(tag), properties);
  element.append(...children);
  return element;
}

const createButton = (label, onclick, className = "secondary") =>
  create("button", { type: "button", className, onclick }, label);

/**
 * The promise settles when the message listener in `startApplication` gets `auth:token:sent`, so
 * that listener must be in place first.
 */
function renewToken() {
  post("auth:token:requested");
  return new Promise((resolve) => {
    onToken = resolve;
  });
}

async function call(method, path, body, isRetry = false) {
  const response = await fetch(`/services/${path}`, {
    method,
    headers: { Authorization: `Bearer ${token}` },
    body: body && JSON.stringify(body),
  });
  // A 401 renews the token and repeats the request once. A second 401 goes on to the error below,
  // so a refused token can't cause a loop.
  if (response.status === 401 && !isRetry) {
    await renewToken();
    return call(method, path, body, true);
  }
  const isJson = response.headers.get("Content-Type")?.includes("json");
  const result = await (isJson ? response.json() : response.text());
  if (!response.ok) throw new Error(result.error?.message ?? result.status?.details ?? result.message);
  return result;
}

function showContent(...elements) {
  alarm.textContent = "";
  document.querySelector("#content").replaceChildren(...elements);
}

/**
 * Any other value, such as null when the URL names no theme, removes the inline style again.
 */
function setTheme(theme) {
  document.documentElement.style.colorScheme = theme === "light" || theme === "dark" ? theme : "";
}

/** `show` renders a path of the application; `onMessage` gets what only this application understands. */
function startApplication(show, onMessage) {
  // Shows the message of a failed `call` that nobody caught, so applications needn't handle it
  // themselves.
  addEventListener("unhandledrejection", (event) => {
    event.preventDefault();
    alarm.textContent = event.reason.message;
  });
  addEventListener("message", ({ source, data: { type, payload } }) => {
    if (source !== parent) return;
    if (type === "router:navigate:push") void show(payload.path);
    if (type === "theme:change") setTheme(payload.theme);
    if (type === "auth:token:sent") {
      token = payload.token;
      onToken?.();
    }
    onMessage?.(type, payload);
  });
  setTheme(new URLSearchParams(location.search).get("theme"));
  // Sent after the listener is added, so that the parent's answer finds it.
  post("router:ready");
}

window.hostedApp = { call, create, createButton, post, showContent, startApplication };
