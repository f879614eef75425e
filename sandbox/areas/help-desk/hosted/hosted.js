// The ticket rules and the e-mail templates: a list and a form each, in a frame of the settings.

const APPLICATIONS = {
  "ticket-rules": {
    root: "/automations/rules",
    resource: "rules",
    addLabel: "Add rule",
    describe: ({ subjectContains, tagID }) =>
      subjectContains && tagID ? `Tags emails whose subject contains “${subjectContains}”` : "No subject condition",
    async getFields() {
      const tags = await call("GET", "tags");
      const options = [{ ID: "", name: "None" }, ...tags].map(({ ID, name }) => new Option(name, ID));
      return [
        ["Name", create("input", { name: "name", required: true })],
        ["When the subject contains", create("input", { name: "subjectContains" })],
        ["Add the tag", create("select", { name: "tagID" }, ...options)],
      ];
    },
  },
  "email-templates": {
    root: "/settings/email-template",
    resource: "emailTemplates",
    describe: ({ subject, text }) => (text ? subject : "Not sent until it has a text"),
    getFields: () => [
      ["Subject", create("input", { name: "subject", required: true })],
      ["Text", create("textarea", { name: "text", rows: 6 })],
    ],
  },
};

const name = document.querySelector("main").dataset.application;
const { root, resource, addLabel, describe, getFields } = APPLICATIONS[name];
const alarm = document.querySelector(".alarm");
let token = new URLSearchParams(location.hash.slice(1)).get("access_token");
let highlightedId;
let latestPath;

const post = (type, payload) => parent.postMessage({ type, payload }, "*");

function create(tag, properties, ...children) {
  const element = Object.assign(document.createElement(tag), properties);
  element.append(...children);
  return element;
}

const createButton = (label, onclick, className = "plain") =>
  create("button", { type: "button", className, onclick }, label);

async function call(method, path, body) {
  const response = await fetch(`/services/fernholt/v1/${path}`, {
    method,
    headers: { Authorization: `Bearer ${token}` },
    body: body && JSON.stringify(body),
  });
  if (response.status === 401) post("auth:token:requested");
  if (!response.ok) throw new Error((await response.json()).error.message);
  return method === "GET" ? response.json() : undefined;
}

function goTo(path) {
  post("router:navigate:sync", { path });
  return show(path);
}

function renderList(records) {
  const rows = records.map((record) =>
    create(
      "li",
      { id: record.ID, ariaCurrent: String(record.ID === highlightedId) },
      create("div", {}, create("b", {}, record.name), create("p", { className: "quiet" }, describe(record))),
      createButton("Edit", () => goTo(`${root}/${record.ID}`)),
    ),
  );
  return [create("ul", {}, ...rows), addLabel ? createButton(addLabel, () => goTo(`${root}/new`), "") : ""];
}

async function renderForm(record) {
  const fields = await getFields();
  for (const [, input] of fields) input.value = record?.[input.name] ?? "";
  const path = record ? `${resource}/${record.ID}` : resource;
  const send = (method, body) => call(method, path, body).then(() => goTo(root));
  const buttons = [create("button", {}, "Save"), createButton("Cancel", () => goTo(root))];
  if (record && addLabel) buttons.push(createButton("Delete", () => send("DELETE")));
  const labels = fields.map(([label, input]) => create("label", {}, label, input));
  const form = create("form", {}, ...labels, create("div", { className: "buttons" }, ...buttons));
  form.onsubmit = (event) => {
    event.preventDefault();
    return send(record ? "PATCH" : "POST", Object.fromEntries(new FormData(form)));
  };
  return [form];
}

async function show(path) {
  latestPath = path;
  const { pathname, searchParams } = new URL(path, location.origin);
  const id = pathname.slice(root.length + 1);
  highlightedId = searchParams.get("highlightRuleId");
  const records = await call("GET", resource);
  const record = records.find(({ ID }) => ID === id);
  const content = record || (addLabel && id === "new") ? await renderForm(record) : renderList(records);
  if (path !== latestPath) return;
  alarm.textContent = "";
  document.querySelector("#content").replaceChildren(...content);
}

function setTheme(theme) {
  document.documentElement.style.colorScheme = theme === "light" || theme === "dark" ? theme : "";
}

addEventListener("unhandledrejection", (event) => {
  event.preventDefault();
  alarm.textContent = event.reason.message;
});

addEventListener("message", ({ source, data: { type, payload } }) => {
  if (source !== parent) return;
  if (type === "router:navigate:push") void show(payload.path);
  if (type === "theme:change") setTheme(payload.theme);
  if (type === "auth:token:sent") token = payload.token;
  if (type === "rule:highlight") {
    highlightedId = payload.ruleId;
    for (const row of document.querySelectorAll("li")) row.ariaCurrent = String(row.id === highlightedId);
  }
});

setTheme(new URLSearchParams(location.search).get("theme"));
post("router:ready");
void show((location.pathname.slice(`/outside/${name}`.length) || root) + location.search);

// Makes this a module, so that its names stay out of the global scope.
export {};
