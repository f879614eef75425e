// The skill creator: a skill's steps with their texts, its details, its runs, and what publishes and runs it.

const { call, create, createButton, post, showContent, startApplication } = window.hostedApp;

/**
 * Has to equal the `basePath` under which the page is served: its length is cut off the browser's
 * path, so `/outside/workflows/7/details` becomes `/7/details`.
 */
const ROOT = "/outside/workflows";
const API = "ruxo/workflow_platform";
/** The parameters that are written for people. The others hold what the builder has chosen. */
const TEXT_PARAMS = { message: "Message", subject: "Subject", tag: "Tag" };
const TRIGGERS = {
  manual_only: "A teammate runs it on a ticket",
  ai_agent: "An AI agent runs it in a chat",
  recurring: "It runs by schedule",
  one_time: "It runs once, at a set time",
  webhook: "Another application starts it",
  webhook_manual: "Another application or a teammate starts it",
};
const RUN_STATUSES = { succeeded: "Succeeded", failed: "Failed", pending: "Running" };
const RUN_POLLING = 500;

/**
 * The path that was asked for last. Screens load asynchronously, so one that is ready after
 * another was opened finds a different path here and is dropped.
 */
let latestPath;
/** Resolves to the id of the skill that has what was entered in the steps that show; to nothing if it can't be saved. */
let saveSteps;

const heading = document.querySelector("h1");
const quiet = (...children) => create("p", { className: "quiet" }, ...children);
const formatTime = (time) => new Date(time).toLocaleString("en", { dateStyle: "medium", timeStyle: "short" });
const isTicketSkill = ({ trigger }) => trigger.execution_scope === "for_selected_ticket";
/**
 * Joins the skill with the rights of whoever is signed in, so that the screens can decide from one
 * object which buttons and fields to offer.
 */
async function readSkill(id) {
  const path = `${API}/v1.0/workflows/${id}`;
  const [skill, rights] = await Promise.all([call("GET", path), call("GET", `${path}/rights`)]);
  return { ...skill, canChange: rights.can_change, canRun: rights.can_run };
}

const writeSkill = (method, path, body) => call(method, `${API}/workflows${path}`, body);

/**
 * Reports the path with `post` besides showing it. A screen that only refreshes itself calls
 * `show` directly.
 */
function goTo(path) {
  post("router:navigate:sync", { path });
  return show(path);
}

/**
 * Resolves to a lookup from a step's key to its display name. A key that the catalogue lacks is
 * shown as it is.
 */
async function readActionNames() {
  const items = await call("GET", "platform/workflows/api/specification/items?includeHidden=true&mode=ruxo");
  return (key) => items[key]?.customization.displayName ?? key;
}

/**
 * A draft with a related skill holds changes of a published one; a draft without has never been
 * published.
 */
function describeStatus({ draft, active, related_workflow_id: relatedId }) {
  if (draft) return relatedId ? "Unpublished changes" : "Draft";
  return active ? "Published, active" : "Published, inactive";
}

function renderNavigation(skill, path) {
  const { id, draft, related_workflow_id: relatedId } = skill;
  /** A change of a published skill has an id of its own. */
  const openScreen = (toPath) => async () => {
    // Only the steps screen sets `saveSteps`. Saving published skill 7 may return 9, the id of its
    // draft, so the next path is built from the saved id: `/9/publish`, not `/7/publish`. An
    // invalid form gives no id, and the page stays where it is.
    const savedId = saveSteps ? await saveSteps() : id;
    if (savedId) await goTo(toPath(savedId));
  };
  const tab = (label, toPath) => {
    const button = createButton(label, openScreen(toPath), "tab");
    button.ariaCurrent = String(path === toPath(id));
    return button;
  };
  // Runs belong to the published skill, so a draft links to those of its related one. A skill that
  // was never published gets no such tab.
  const publishedId = draft ? relatedId : id;
  const tabs = [tab("Steps", (ownId) => `/${ownId}`), tab("Details", (ownId) => `/${ownId}/details`)];
  if (publishedId) tabs.push(tab("Runs", () => `/${publishedId}/executions`));
  if (skill.active && skill.canRun && isTicketSkill(skill)) tabs.push(tab("Run now", () => `/${id}/execute`));
  const canPublish = draft && skill.canChange;
  const publish = canPublish
    ? createButton(
        "Publish",
        openScreen((ownId) => `/${ownId}/publish`),
        "",
      )
    : "";
  return [create("nav", {}, ...tabs, quiet(describeStatus(skill)), publish)];
}

/**
 * Like the other field builders, returns the parameter's name, the element to show and a `read`
 * for its current value. `read` may also return a promise, so callers await it.
 */
function createTextField(param, value = "") {
  const input = create("textarea", { value, rows: 2 });
  return { param, element: create("label", {}, TEXT_PARAMS[param], input), read: () => input.value };
}

/** A choice, for which the page keeps what belongs to each label. */
function createChoiceField({ param, text, options, target }, value) {
  const multiple = target?.input_kind === "array";
  // An option's value may be an object such as `{ team_id: 3 }`, which two responses never share
  // by identity. Both sides are therefore compared as JSON, which also depends on the order of
  // their keys.
  const chosen = (multiple ? (value ?? []) : [value]).map((item) => JSON.stringify(item));
  const entries = options.map((option) => {
    const json = JSON.stringify(option.value);
    return new Option(option.label, json, false, chosen.includes(json));
  });
  const select = create("select", { multiple }, ...(multiple ? [] : [new Option("Choose", "")]), ...entries);
  const read = () => {
    // Leaves out "Choose", whose value is the empty string. With nothing chosen, a multiple choice
    // reads as an empty array and a single one as undefined.
    const values = [...select.selectedOptions].filter((option) => option.value).map(({ value }) => JSON.parse(value));
    return multiple ? values : values[0];
  };
  return { param, element: create("label", {}, text, select), read };
}

/** The account that a step uses at another provider. The name of a new one connects it. */
function createAccountField({ param, text, options, provider }, value = "") {
  const input = create("input", { value, placeholder: "Name of the account" });
  const known = create("datalist", { id: crypto.randomUUID() }, ...options.map((option) => new Option(option.value)));
  // An input's `list` property is read-only, so the link needs the attribute. The random id keeps
  // the lists of several account fields apart.
  input.setAttribute("list", known.id);
  const read = async () => {
    const name = input.value.trim();
    if (name && !options.some((option) => option.value === name)) {
      options.push({ value: name });
      await call("POST", `${API}/v1.0/credentials`, { name, provider, type: "oauth2", data: {} });
    }
    return name;
  };
  return { param, element: create("label", {}, text, input, known), read };
}

function createRequestField({ param, text }, value) {
  const input = create("input", { type: "url", value: value?.url ?? "", placeholder: "https://api.example.com" });
  return {
    param,
    element: create("label", {}, text, input),
    // The order matters: `GET` is only a default, the stored request overrides it, and the entered
    // address comes last. A stored `POST` with headers keeps both when its address changes. An
    // empty field reads as undefined.
    read: () => (input.value ? { method: "GET", ...value, url: input.value } : undefined),
  };
}

/** A field for everything that the step needs, and for its other texts. */
function createFields(params, details) {
  // `purpose` is tested before `kind`, so a clarification is a text field whatever its kind. What
  // matches none of the tests becomes a choice.
  const needed = details.map((detail) => {
    const value = params[detail.param];
    if (detail.purpose === "clarification") return createTextField(detail.param, value);
    if (detail.kind === "pick_connection") return createAccountField(detail, value);
    if (detail.kind === "configure_task") return createRequestField(detail, value);
    return createChoiceField(detail, value);
  });
  // Adds the texts that the step already has, unless a needed field covers them. With `message`
  // needed and both `message` and `subject` set, only `subject` is added.
  const others = Object.keys(TEXT_PARAMS)
    .filter((param) => typeof params[param] === "string" && !needed.some((field) => field.param === param))
    .map((param) => createTextField(param, params[param]));
  return [...needed, ...others];
}

async function renderSteps(skill) {
  const [getActionName, details] = await Promise.all([
    readActionNames(),
    call("GET", `${API}/v1.0/workflows/${skill.id}/details`),
  ]);
  const name = create("input", { value: skill.name, required: true });
  const { tasks } = skill.definition;
  const steps = tasks.map((task) => {
    const params = task.inputParameters?.params ?? {};
    const fields = createFields(
      params,
      details.filter(({ step }) => step === task.taskReferenceName),
    );
    const remove = async () => {
      // An invalid form can't be saved, so the step is taken out only after this check. `write`
      // reads the same `steps` array, which is why the splice alone removes the step from what is
      // saved; `goTo` then draws the list anew.
      if (!form.reportValidity()) return;
      steps.splice(steps.indexOf(step), 1);
      await goTo(`/${await save()}`);
    };
    const step = {
      element: create(
        "li",
        { className: "step" },
        create("b", {}, getActionName(task.name)),
        ...fields.map(({ element }) => element),
        skill.canChange && tasks.length > 1
          ? create("div", { className: "buttons" }, createButton("Remove step", remove))
          : "",
      ),
      async read() {
        const entries = await Promise.all(fields.map(async ({ param, read }) => [param, await read()]));
        // Fields override the old parameters, and parameters without a field are kept. Without the
        // inner spread, saving would drop what the page doesn't show.
        return { ...task, inputParameters: { params: { ...params, ...Object.fromEntries(entries) } } };
      },
    };
    return step;
  });
  const form = create(
    "form",
    {},
    create("label", {}, "Name", name),
    create("ol", {}, ...steps.map(({ element }) => element)),
    skill.canChange
      ? create("div", { className: "buttons" }, create("button", {}, "Save"))
      : quiet("Only the skill's owner and admins may change it."),
  );
  // Covers the form's buttons too. The navigation is outside the form and stays usable for those
  // who may only look.
  for (const field of form.elements) field.disabled = !skill.canChange;

  // Starts out resolved to the skill's own id, so that leaving the screen without a change sends
  // no request.
  let saving = Promise.resolve(skill.id);
  async function write() {
    const definition = { tasks: await Promise.all(steps.map(({ read }) => read())) };
    const { description = "" } = skill;
    // Writes to the id that was opened, even after a draft exists: each save of published skill 7
    // goes to `/7` and returns the id of the same draft.
    return (await writeSkill("PUT", `/${skill.id}`, { name: name.value, description, definition })).id;
  }
  const save = () => {
    // Queues each write behind the one before, whether that succeeded or failed, so that an older
    // request can't overwrite a newer one. `write` reads the fields when its turn comes, not when
    // it is queued.
    saving = saving.catch(() => {}).then(write);
    return saving;
  };
  // Whoever leaves the page leaves the field first.
  form.onchange = () => form.checkValidity() && save();
  // What failed is tried again.
  saveSteps = async () => (form.reportValidity() ? saving.catch(save) : undefined);
  form.onsubmit = async (event) => {
    event.preventDefault();
    await goTo(`/${await saveSteps()}`);
  };
  return [form];
}

/**
 * A trigger with an `item_key` counts as starting by itself, whatever its type. An empty
 * description is filtered out, so no stray full stop is left behind.
 */
function renderDetails({ description, trigger, created_at: createdAt, updated_at: updatedAt, executions }) {
  const rows = {
    Starts: [trigger.item_key ? "It starts by itself" : TRIGGERS[trigger.type], description].filter(Boolean).join(". "),
    Created: formatTime(createdAt),
    Changed: formatTime(updatedAt),
    Runs: `${executions.completed} succeeded, ${executions.failed} failed`,
  };
  return [
    create("ul", {}, ...Object.entries(rows).map(([label, value]) => create("li", {}, create("b", {}, label), value))),
  ];
}

async function renderRuns({ id }) {
  // Fetches one page of at most 50 runs; the screen has no way to further ones.
  const { data: runs } = await call("GET", `${API}/v1.0/workflows/${id}/executions?size=50`);
  if (runs.length === 0) return [quiet("This skill hasn't run yet.")];
  const rows = runs.map((run) =>
    create(
      "li",
      {},
      create(
        "div",
        {},
        create("b", {}, run.subject),
        quiet(formatTime(run.started_at), ", ", RUN_STATUSES[run.status]),
      ),
      createButton("View run", () => goTo(`/${id}/executions/${run.id}`)),
    ),
  );
  return [create("ul", {}, ...rows)];
}

async function renderRun(skill, runId, path) {
  const [run, getActionName] = await Promise.all([
    call("GET", `${API}/v1.0/workflows/${skill.id}/executions/${runId}`),
    readActionNames(),
  ]);
  if (run.status === "pending") {
    // Shows a running run again after half a second, and each showing sets the next timer until
    // the status is no longer pending. Without the comparison, the timer would pull people back
    // from a screen that they have opened since.
    setTimeout(() => {
      if (path === latestPath) void show(path);
    }, RUN_POLLING);
  }
  // Lists the skill's present steps and finds each one's result by its reference name. A step that
  // the run has no result for shows "not executed".
  const rows = skill.definition.tasks.map((task) => {
    const step = run.data.tasks.find(({ referenceTaskName }) => referenceTaskName === task.taskReferenceName);
    const status = (step?.status ?? "NOT_EXECUTED").toLowerCase().replaceAll("_", " ");
    return create("li", {}, getActionName(task.name), quiet(status));
  });
  return [
    create("h2", {}, `Run: ${RUN_STATUSES[run.status]}`),
    quiet(run.subject, ", ", formatTime(run.started_at)),
    create("ol", {}, ...rows),
  ];
}

async function renderExecute({ id }) {
  // Offers only the first 20 tickets that the service returns.
  const { tickets } = await call("GET", "fernholt/v1/tickets?pageSize=20");
  const select = create("select", {}, ...tickets.map(({ ID, subject }) => new Option(subject, ID)));
  const form = create("form", {}, create("label", {}, "Ticket", select), create("button", {}, "Run skill"));
  form.onsubmit = async (event) => {
    event.preventDefault();
    const run = await writeSkill("POST", `/${id}/executions`, { input: { ticket_id: select.value } });
    await goTo(`/${id}/executions/${run.execution_id}`);
  };
  return [form];
}

function renderPublish({ id }) {
  const publish = async () => {
    const published = await writeSkill("PUT", `/${id}/publication`);
    // Publishing draft 9 of skill 7 returns 7 and removes 9, so the path has to use the returned
    // id.
    await goTo(`/${published.id}`);
  };
  return [
    create("p", {}, "Once published, the skill is active and can run."),
    create(
      "div",
      { className: "buttons" },
      createButton("Publish skill", publish, ""),
      createButton("Cancel", () => goTo(`/${id}`)),
    ),
  ];
}

function renderNew() {
  const name = create("input", { required: true });
  const message = create("textarea", { rows: 3, required: true });
  const form = create(
    "form",
    {},
    create("label", {}, "Name", name),
    create("label", {}, "Message that it sends in a ticket", message),
    create("div", { className: "buttons" }, create("button", {}, "Create draft")),
  );
  form.onsubmit = async (event) => {
    event.preventDefault();
    // A new skill begins with this single step. `taskReferenceName` identifies the step within the
    // skill: its details and its results in a run are matched by it.
    const task = {
      name: "FERNHOLT_SEND_MESSAGE",
      taskReferenceName: "send_message_1",
      type: "SIMPLE",
      inputParameters: { params: { message: message.value } },
    };
    const skill = await writeSkill("POST", "", {
      name: name.value,
      draft: true,
      trigger: { type: "manual_only", execution_scope: "for_selected_ticket" },
      source: { type: "creator" },
      definition: { tasks: [task] },
    });
    await goTo(`/${skill.id}`);
  };
  return [form];
}

async function renderPath(path) {
  // `/7/executions/3` splits into an empty string, `7`, `executions` and `3`; the first is
  // skipped.
  const [, id, screen, runId] = path.split("/");
  if (id === "idle") return { title: "", content: [] };
  if (id === "new") return { title: "New skill", content: renderNew() };
  const skill = await readSkill(id);
  const screens = { details: renderDetails, executions: renderRuns, execute: renderExecute, publish: renderPublish };
  // No screen name, or an unknown one, leads to the steps.
  const render = screens[screen] ?? renderSteps;
  const content = screen === "executions" && runId ? await renderRun(skill, runId, path) : await render(skill);
  return { title: skill.name, content: [...renderNavigation(skill, path), ...content] };
}

async function show(path) {
  latestPath = path;
  // Cleared before loading, so that a screen without steps doesn't save the form of the one
  // before. `renderSteps` sets it again.
  saveSteps = undefined;
  // An error of a screen that was overtaken is swallowed, and the check below ends the call. That
  // of the latest screen goes on to the caller.
  const screen = await renderPath(path).catch((error) => {
    if (path === latestPath) throw error;
  });
  if (path !== latestPath) return;
  heading.textContent = screen.title;
  showContent(...screen.content);
}

const header = create("header");
// The header takes the heading's place first and then receives it. The other way round, the header
// would have to be put inside itself.
heading.replaceWith(header);
header.append(
  createButton("Back", () => post("router:back"), "back"),
  heading,
);
startApplication(show);
void show(location.pathname.slice(ROOT.length));
