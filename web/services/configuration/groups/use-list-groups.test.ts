import { expect, test } from "vitest";
import { AccountRole } from "../../accounts/account-roles";
import { Product } from "../../accounts/products/products";
import type { ChattingTeam } from "../configuration.types";
import { filterVisibleGroups } from "./use-list-groups";

const TEAMS: ChattingTeam[] = [
  { id: 1, name: "Sales" },
  { id: 2, name: "Orders", agent_priorities: { "tom@shop.example": "normal" } },
  { id: 3, name: "Care", agent_priorities: { "ada@shop.example": "first" } },
];

test.each([
  [AccountRole.Agent, [2]],
  [AccountRole.Admin, [1, 2, 3]],
])("the role %s sees the teams %j, whatever the case of the e-mail address", (role, ids) => {
  const roles = [{ product: Product.Quintaro, role, type: "default" as const, organization_id: "o" }];
  expect(filterVisibleGroups(TEAMS, { email: "Tom@shop.example", roles, properties: {} }).map(({ id }) => id)).toEqual(
    ids,
  );
});
