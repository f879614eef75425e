// The bot builder: a form for a new story, and a page for each.

const { call, create, createButton, post, showContent, startApplication } = window.hostedApp;

/**
 * The path under which the page is served; the rest of the address is the route within the
 * builder.
 */
const ROOT = "/outside/mirrowe-embed";
/**
 * The path of the most recent `show`, by which a slower, earlier one notices that it has been
 * overtaken.
 */
let latestPath;

/** The page around this frame shows what went wrong. */
const request = (method, path, body) =>
  call(method, `mirrowe-integrations/zidevaz/${path}`, body).catch((error) => {
    // The error is reported and then thrown again, so the caller stops there and doesn't render or
    // navigate with a missing answer.
    post("mirrowe:error", { message: error.message });
    throw error;
  });

/**
 * Tells the surrounding page the new path, then renders it here, so that the address and the frame
 * agree.
 */
function goTo(path) {
  post("router:navigate:sync", { path });
  return show(path);
}

function createForm(fields, label, send) {
  const labels = fields.map(([text, input]) => create("label", {}, text, input));
  const buttons = create(
    "div",
    { className: "buttons" },
    create("button", {}, label),
    createButton("Back to the list", () => post("router:back")),
  );
  const form = create("form", {}, ...labels, buttons);
  form.onsubmit = (event) => {
    // Otherwise the browser would submit the form itself and reload the frame.
    event.preventDefault();
    // Values are collected by the inputs' `name` attributes, so an input without one would be
    // missing from the request.
    return send(Object.fromEntries(new FormData(form)));
  };
  return form;
}

async function renderNewStory(searchParams) {
  const triggers = await request("GET", "triggers");
  const name = create("input", { name: "name", required: true, value: searchParams.get("name") ?? "" });
  // The select shows a trigger's name but submits its key.
  const trigger = create("select", { name: "trigger" }, ...triggers.map(({ key, name }) => new Option(name, key)));
  const fields = [
    ["Name", name],
    ["Starts when", trigger],
  ];
  return createForm(fields, "Create story", async (story) => {
    const { id } = await request("POST", "stories", story);
    return goTo(`/dashboard/${id}`);
  });
}

async function renderStory(id) {
  const [stories, knowledge] = await Promise.all([request("GET", "stories"), request("GET", "knowledge")]);
  // The story is picked from the full list; a deleted or unknown id ends in the message below
  // instead of an error.
  const story = stories.find((other) => other.id === id);
  if (!story) return create("p", {}, "This story doesn't exist any longer.");
  const name = create("input", { name: "name", required: true, value: story.name });
  const channels = story.channels.map((channel) => `${channel.name}: ${channel.enabled ? "on" : "off"}`);
  return create(
    "div",
    {},
    createForm([["Name", name]], "Save", async (changes) => {
      await request("PUT", `stories/${id}`, changes);
      return show(`/dashboard/${id}`);
    }),
    create("p", { className: "quiet" }, channels.join(", ") || "Not connected to any channel"),
    create("p", { className: "quiet" }, `Knows: ${knowledge.map((source) => source.name).join(", ") || "nothing yet"}`),
  );
}

async function show(path) {
  latestPath = path;
  const { pathname, searchParams } = new URL(path, location.origin);
  const isNew = pathname === "/stories/create";
  // Any path but the creation page is read as a story's page, with the last segment as its id:
  // "/dashboard/abc" gives "abc".
  const content = await (isNew ? renderNewStory(searchParams) : renderStory(pathname.split("/").at(-1)));
  // If the user goes from story A to B and A's requests finish last, A's content is dropped here.
  if (path === latestPath) showContent(content);
}

startApplication(show);
// "/outside/mirrowe-embed/dashboard/abc?x=1" starts at "/dashboard/abc?x=1", and the bare root at
// "/".
void show((location.pathname.slice(ROOT.length) || "/") + location.search);
