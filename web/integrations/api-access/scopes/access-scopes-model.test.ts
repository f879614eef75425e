/*
 * Checks the scope model against one small mapping of two groups. The model is built once at
 * module level and shared by the tests, which works because the tested functions don't change
 * their arguments. Together the tests cover building, searching, converting between selection and
 * scopes, and bulk levels.
 */
import { expect, test } from "vitest";
import type { ScopeMapping } from "@/services/accounts/scopes/access-scopes.types";
import {
  buildAccessScopesModel,
  countSelectedScopes,
  filterAccessScopesModel,
  getGroupLevel,
  scopesToSelection,
  selectionToScopes,
  setGroupLevel,
} from "./access-scopes-model";

const row = (id: string, ...levels: ("view" | "create" | "modify")[]) => ({
  id,
  name: id,
  scopes: Object.fromEntries(levels.map((level) => [level, `${id}:${level}`])),
});

const MAPPING: ScopeMapping = {
  groups: [
    {
      id: "people",
      name: "People",
      description: "",
      subsections: [
        { id: "team", name: "Team", rows: [row("agents", "view", "create", "modify"), row("shifts", "view")] },
        { id: "others", rows: [row("customers", "view", "modify")] },
      ],
    },
    {
      id: "again",
      name: "Again",
      description: "",
      subsections: [{ id: "twice", rows: [{ id: "twice", name: "Twice", scopes: { view: "agents:create" } }] }],
    },
  ],
};
const listed = (...scopes: string[]) => scopes.map((scope) => ({ scope }));
/**
 * Each odd case occurs once: agents:create is mapped but not granted, new:view is granted but
 * mapped nowhere, and old:view is left out on request.
 */
const model = buildAccessScopesModel(
  listed("agents:view", "agents:modify", "shifts:view", "customers:view", "customers:modify", "new:view", "old:view"),
  MAPPING,
  ["old:view"],
);
const [people] = model.groups;
// Narrows the type for the tests below, and stops the run early if building has dropped the group.
if (!people) throw new Error("The model has no group");

// The second group vanishes because its only scope, agents:create, already belongs to the agents
// row and isn't granted either. Its row is left without levels, and the subsection and group go
// with it.
test("the model holds what can be granted, each scope at its first place only", () => {
  expect(model.groups.map(({ id }) => id)).toEqual(["people"]);
  expect(people.subsections[0]?.rows[0]?.scopes).toEqual({ view: "agents:view", modify: "agents:modify" });
  expect(model.unmappedScopes).toEqual(["new:view"]);
});

// "team" keeps shifts too, since a subsection that matches by name stays whole. "people" matches
// the group's name alone, so all rows stay but no nested match is reported.
test.each([
  ["  ", ["agents", "shifts", "customers"], false],
  [" SHIFT ", ["shifts"], true],
  ["team", ["agents", "shifts"], true],
  ["people", ["agents", "shifts", "customers"], false],
  ["e", ["agents", "shifts", "customers"], true],
  ["nothing", [], false],
])("a search for %j", (query, rows, isNested) => {
  const { filteredModel, nestedMatchGroupIds } = filterAccessScopesModel(model, query);
  expect(filteredModel.groups.flatMap(({ subsections }) => subsections.flatMap((part) => part.rows))).toMatchObject(
    rows.map((id) => ({ id })),
  );
  expect(nestedMatchGroupIds.has("people")).toBe(isNested);
});

test("a level grants the levels below it, and scopes lead back to their selection", () => {
  const selection = { agents: "modify", customers: "view" } as const;
  const scopes = selectionToScopes(selection, model);
  expect(scopes).toEqual(["agents:view", "agents:modify", "customers:view"]);
  // The scope and the row called "gone" are in no group of the model, so neither the conversion
  // nor the count takes them in.
  expect(scopesToSelection([...scopes, "gone:view"], model)).toEqual(selection);
  expect(countSelectedScopes({ ...selection, gone: "view" }, model)).toBe(2);
});

// Shifts offers view alone, so the bulk modify gives it view, and the group still reads as modify.
// The entry for "elsewhere" lies outside the group and must survive.
test("a group's level sets each row to what it offers, and is undefined for a mix", () => {
  const managed = setGroupLevel({ elsewhere: "view" }, people, "modify");
  expect(managed).toEqual({ elsewhere: "view", agents: "modify", shifts: "view", customers: "modify" });
  expect(getGroupLevel(managed, people)).toBe("modify");
  expect(getGroupLevel(setGroupLevel(managed, people, "view"), people)).toBe("view");
  expect(getGroupLevel(setGroupLevel(managed, people, "no_access"), people)).toBe("no_access");
  expect(getGroupLevel({ agents: "view" }, people)).toBeUndefined();
});
