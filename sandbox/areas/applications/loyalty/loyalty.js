/**
 * Shows the loyalty balance of the customer that the embedding page has open. A customer arrives
 * by message or in the URL, show fetches the points, and the result goes both into this page and
 * back to the embedding page as a details section.
 */
const params = new URLSearchParams(location.search);
const element = (id) => document.getElementById(id);
const post = (name, data) => parent.postMessage({ event_name: `quintaro:${name}`, event_data: data }, "*");
const setTheme = (theme) => document.documentElement.style.setProperty("color-scheme", theme);

/**
 * The customer shown last, which also tells a late response that it is out of date.
 */
let member;

function toSection(points, level) {
  return {
    name: "club",
    id: `${params.get("plugin_id")}-club`,
    title: "Bloom Club",
    openApp: true,
    components: [
      { type: "label_value", data: { label: "Balance", value: `${points} points` } },
      { type: "tags", data: { label: "Level", tags: [level] } },
      { type: "button", data: { id: "refresh", label: "Refresh" } },
    ],
  };
}

/**
 * Clears the old balance and hides the button before fetching, so one customer's points don't
 * stand under another's name.
 */
async function show(next) {
  member = next;
  element("member").textContent = next.name || "Visitor";
  element("points").textContent = "";
  element("share").hidden = true;
  const response = await fetch(`points?${new URLSearchParams({ id: next.id ?? "", email: next.email ?? "" })}`);
  const { points } = await response.json();
  // The agent may have opened another conversation meanwhile.
  if (member !== next) return;
  // 0 points make a Seed, 50 or 150 a Sprout, and 200 or more an Evergreen.
  const level = points >= 200 ? "Evergreen" : points > 0 ? "Sprout" : "Seed";
  element("points").textContent = `${points} points`;
  element("level").textContent = `Level: ${level}`;
  element("share").hidden = !next.chat;
  post("customer_details_section", toSection(points, level));
}

element("share").addEventListener("click", () => post("put_message", `You have ${element("points").textContent}.`));

addEventListener("message", ({ source, data: { event_name: name, event_data: data } }) => {
  if (source !== parent) return;
  if (name === "quintaro:customer_profile") void show(data);
  else if (name === "quintaro:ticket_info") void show(data.requester);
  else if (name === "quintaro:customer_details_section_button_click" && member) void show({ ...member });
  else if (name === "quintaro:change_theme") setTheme(data.theme);
});

setTheme(params.get("theme"));
post("plugin_inited");
// A customer in the URL is shown without waiting for a message. It has no chat, so the share
// button stays hidden.
if (params.has("customer_id")) void show({ id: params.get("customer_id"), name: params.get("customer_name") });
