/**
 * Sends events to the embedding page and follows its theme, for the page scripts that run after
 * it.
 */
const post = (name, data) => parent.postMessage({ event_name: `quintaro:${name}`, event_data: data }, "*");
const setTheme = (theme) => document.documentElement.style.setProperty("color-scheme", theme);

addEventListener("message", ({ source, data }) => {
  if (source === parent && data.event_name === "quintaro:change_theme") setTheme(data.event_data.theme);
});
setTheme(new URLSearchParams(location.search).get("theme"));
// Announced once the listener is in place, so no reply is missed.
post("plugin_inited");
