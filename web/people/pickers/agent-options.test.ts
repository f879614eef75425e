/*
 * Checks the order of the agent options and which of them carry an e-mail address.
 */
import { expect, test } from "vitest";
import { buildAgentOptions } from "./agent-options";

test("only people of the same name show their e-mail addresses", () => {
  const people = [
    { ID: "1", name: "Carla Jansen", email: "carla@shop.example" },
    { ID: "2", name: "Tom Becker", email: "tom@shop.example" },
    { ID: "3", name: "Carla Jansen", email: "c.jansen@shop.example" },
  ];
  // Agent "3" leads as the current one. Names are counted before "(You)" is added, so both Carlas
  // still show their addresses.
  expect(buildAgentOptions(people, "3").map(({ name, secondaryText }) => [name, secondaryText])).toEqual([
    ["Carla Jansen (You)", "c.jansen@shop.example"],
    ["Carla Jansen", "carla@shop.example"],
    ["Tom Becker", undefined],
  ]);
});
