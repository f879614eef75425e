/*
 * Checks the wording of system messages. In the first table a template must replace the service's
 * text, and in the second that text must come back untouched. The remaining tests cover a removed
 * e-mail address and the filling of placeholders in the service's text.
 */
import { expect, test } from "vitest";
import { getSystemMessageText } from "./system-message-string";

// The two bans fix the plural and pass `duration` once as a string and once as a number. Equal
// `initiator` and `targets` read as a takeover.
test.each([
  ["manual_archived_customer", {}, "Archived - customer left the chat"],
  [
    "routing.assigned_inactive",
    { agent_added: "Mia", agent_removed: "Tom", duration: 5 },
    "Transferred - to Mia due to no reply from Tom for 5 min",
  ],
  ["routing.idle", { duration: 20 }, "Idle - 20 min inactivity"],
  ["customer_banned", { duration: "1", agent: "Mia" }, "Archived - customer banned for 1 day by Mia"],
  ["customer_banned", { duration: 7, agent: "Mia" }, "Archived - customer banned for 7 days by Mia"],
  ["chat_transferred", { initiator: "Mia", targets: "Mia" }, "Taken over - by Mia"],
  ["chat_transferred", { initiator: "Mia", targets: "Tom" }, "Transferred - by Mia to Tom"],
  ["rated", { score: "bad" }, "Chat rated bad"],
  ["rating.chat_rated", { score: "good" }, "Chat rated good"],
  ["automation_bot_text_message", { tags: '"vip"' }, 'Tagged as "vip" based on your response'],
])("%s with %o reads: %s", (type, vars, text) => {
  expect(getSystemMessageText("The service's text", type, vars)).toBe(text);
});

// The ways to the fallback include a missing variable, a rating without a score and a type without
// a template. `constructor` is a name that plain objects inherit, so it tests the own-property
// check.
test.each([
  ["customer_banned", { agent: "Mia" }],
  ["chat_transferred", {}],
  ["rated", {}],
  ["agent_joined", { agent: 4 }],
  ["transcript_sent", { agent: "Mia" }],
  ["constructor", {}],
])("%s with %o keeps the text of the service", (type, vars) => {
  expect(getSystemMessageText("The service's text", type, vars)).toBe("The service's text");
});

test("tells a removed e-mail address from a changed one", () => {
  const text = "Customer's email has been changed to %customer_email%";
  expect(getSystemMessageText(text, "customer_updated", { customer_email: " " })).toBe("Customer's email removed");
  expect(getSystemMessageText(text, "customer_updated", { customer_email: "a@b.test" })).toBe(
    "Customer's email has been changed to a@b.test",
  );
});

// `$&` and `$1` have a special meaning in a replacement string, and `a+(b` would be an invalid
// regular expression. `%other%` has no variable and stays as it is.
test("fills placeholders literally, whatever special characters the value or its name contains", () => {
  const vars = { "a+(b": "$& and $1", count: 3 };
  expect(getSystemMessageText("%a+(b%, %a+(b%, %count%, %other%", "agent_added", vars)).toBe(
    "$& and $1, $& and $1, 3, %other%",
  );
});
