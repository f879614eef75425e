/*
 * Checks the mapper between stored chat forms and builder items, and the parsing of the team in
 * the URL. Most cases build a form from the small helpers below, turn it into items and back, and
 * compare the result with the fields they started from.
 */
import { expect, test } from "vitest";
import type { ChatForm, ChatFormField } from "@/services/configuration/forms/forms.types";
import { createItem, createItemData } from "../../form-builder/builder-items";
import { parseGroupParam } from "../group-search-param";
import { formToItems, itemsToForm, mergeServerIds, type SurveyFormType } from "./survey-mapper";

/**
 * The id equals the type, so an expected id can be read off the field's kind. `rest` is spread
 * last and can override any default.
 */
const field = (type: ChatFormField["type"], rest?: Partial<ChatFormField>): ChatFormField => ({
  id: type,
  type,
  label: `The ${type}`,
  required: true,
  ...rest,
});
const formOf = (...fields: ChatFormField[]): ChatForm => ({ id: "1", type: "prechat", enabled: true, fields });

/**
 * Answers and the opt-in are unchecked here because the mapper writes them so; a checked one
 * wouldn't survive the round trip.
 */
const RADIO = field("radio", { answers: [{ label: "Yes", checked: false }] });
const GROUP = field("group", { answers: [{ label: "Sales", destination_group: 3 }] });
const RATING = field("rating", { comment_label: "Thanks" });
const OPT_IN = field("email_with_confirmation", { confirmation_text: "I agree", confirmation_checked: false });
const FIELDS = [field("header"), RADIO, GROUP, field("textarea"), RATING, OPT_IN];

// Each string lists the expected item types in the order of `FIELDS`. The second row differs from
// the first only in the group, which becomes "hidden".
test.each<[SurveyFormType, boolean, string]>([
  ["prechat", false, "header radio group hidden hidden email_with_confirmation"],
  ["prechat", true, "header radio hidden hidden hidden email_with_confirmation"],
  ["postchat", false, "thank_you single_choice_list hidden textarea chat_rating hidden"],
  ["offline", false, "header single_choice_list hidden message hidden hidden"],
])(
  "the %s builder (without team routing: %s) shows what it can edit and writes every field back",
  (type, hidesTeamRouting, shown) => {
    const items = formToItems(formOf(...FIELDS), type, hidesTeamRouting);
    expect(items.map((item) => item.type).join(" ")).toBe(shown);
    // `toEqual` ignores keys that are undefined, so this also matches the offline result, which
    // has no `enabled` key.
    expect(itemsToForm(items, type, true)).toEqual({ enabled: type === "offline" ? undefined : true, fields: FIELDS });
  },
);

test("nothing is written as checked, and a department without a team goes to the first team", () => {
  const checked = formOf(
    { ...RADIO, answers: [{ label: "Yes", checked: true }] },
    { ...OPT_IN, confirmation_checked: true },
  );
  // This team has no `destination`, which is written as 0. The item has no `serverId` either, so
  // the expected field has no `id`.
  const routing = createItem("group", createItemData({ teams: [{ id: "a", name: "Other" }] }));
  expect(itemsToForm([...formToItems(checked, "prechat"), routing], "prechat", false).fields).toEqual([
    RADIO,
    OPT_IN,
    { type: "group", label: "", required: false, answers: [{ label: "Other", destination_group: 0 }] },
  ]);
});

test("items get the ids they were stored under, also when they were moved or added during the save", () => {
  const name = createItem("name", createItemData());
  const email = createItem("email", createItemData());
  const edited = [email, createItem("phone", createItemData()), name];
  const merged = mergeServerIds(edited, [name, email], formOf(field("name"), field("email")));
  expect(merged.map(({ data }) => data.serverId)).toEqual(["email", undefined, "name"]);
});

test("only a whole number of 0 or more in the URL is a team", () => {
  // The blank and the null matter: `Number` turns both into 0, which would pass for team 0.
  const teams = ["0", "12", "abc", "-1", "1.5", " ", null].map(parseGroupParam);
  expect(teams).toEqual([0, 12, undefined, undefined, undefined, undefined, undefined]);
});
