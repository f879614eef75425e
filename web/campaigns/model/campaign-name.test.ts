import { expect, test } from "vitest";
import { uniqueTemplateCampaignName } from "./campaign-name";

// The next number follows the highest one taken, so "Welcome (2)" leads to 3. Names that are free
// or aren't a template's stay unchanged.
test.each([
  ["Hi (new)", ["Hi (new)"], "Hi (new) (1)"],
  ["Welcome", ["Welcome", "Welcome (2)", "Welcome back (9)"], "Welcome (3)"],
  ["Welcome", ["Welcome (2)"], "Welcome"],
  ["Mine", ["Mine"], "Mine"],
])("%s among %j becomes %s", (name, taken, expected) => {
  const campaigns = taken.map((name) => ({ name }));
  expect(uniqueTemplateCampaignName(name, campaigns, ["Welcome", "Hi (new)"])).toBe(expected);
});
