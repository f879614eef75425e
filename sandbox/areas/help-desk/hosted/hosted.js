// The ticket rules and the e-mail templates: a list and a form each, in a frame of the settings.

const { call, create, createButton, post, showContent, startApplication } = window.hostedApp;

/**
 * Each entry drives the same list and form: root is the router path of the list, resource the API
 * path, and describe gives the line under a record's name. Without an addLabel, as for templates,
 * there is no Add button, no form at /new and no Delete button.
 */
const APPLICATIONS = {
  "ticket-rules": {
    root: "/automations/rules",
    resource: "rules",
    addLabel: "Add rule",
    empty: "Rules tag tickets by their subject.",
    describe({ subjectContains, tagID }) {
      if (!subjectContains) return "No subject condition";
      return tagID ? `Tags emails whose subject contains “${subjectContains}”` : "Adds no tag";
    },
    // Fetches the tags whenever a form opens, so that the select offers the current ones.
    async getFields() {
      const tags = await request("GET", "tags");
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
/**
 * describe and getFields are taken off their entry here, so they cannot use this.
 */
const { root, resource, addLabel, empty, describe, getFields } = APPLICATIONS[name];
let highlightedId;
/**
 * The path of the newest show call. A slower, older call compares itself with it and then draws
 * nothing.
 */
let latestPath;

const request = (method, path, body) => call(method, `fernholt/v1/${path}`, body);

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
  const list = rows.length > 0 ? create("ul", {}, ...rows) : create("p", { className: "quiet empty" }, empty);
  return [list, addLabel ? createButton(addLabel, () => goTo(`${root}/new`), "") : ""];
}

async function renderForm(record) {
  const fields = await getFields();
  // An input's name must equal the record's property: it is read here and becomes the key in the
  // request body on saving.
  for (const [, input] of fields) input.value = record?.[input.name] ?? "";
  const path = record ? `${resource}/${record.ID}` : resource;
  // If the request rejects, goTo is skipped and the form stays open with what was typed.
  const send = (method, body) => request(method, path, body).then(() => goTo(root));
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
  // With the root /automations/rules, the path /automations/rules/12 gives the id 12.
  const id = pathname.slice(root.length + 1);
  highlightedId = searchParams.get("highlightRuleId");
  const records = await request("GET", resource);
  const record = records.find(({ ID }) => ID === id);
  // An unknown id falls back to the list. For new, record is undefined, so the form starts empty
  // and saves with POST.
  const content = record || (addLabel && id === "new") ? await renderForm(record) : renderList(records);
  if (path === latestPath) showContent(...content);
}

// Marks the rows already drawn without fetching again. Keeping the id also lets a list that is
// still loading appear with the highlight.
startApplication(show, (type, payload) => {
  if (type !== "rule:highlight") return;
  highlightedId = payload.ruleId;
  for (const row of document.querySelectorAll("li")) row.ariaCurrent = String(row.id === highlightedId);
});
// The path /outside/ticket-rules/automations/rules/12 opens /automations/rules/12, and a bare
// /outside/ticket-rules opens the root. The query is kept because show reads highlightRuleId from
// it.
void show((location.pathname.slice(`/outside/${name}`.length) || root) + location.search);
