/*
 * Adds a handful of named shop visitors to the workspace through createCustomer. Those with pages
 * are online and looking at the last page listed; the one without is offline.
 */
import type { Workspace } from "../../../core/workspace";
import { type CustomerScript, createCustomer } from "./customers";

/** People who look around the shop without having written. */
const VISITORS: CustomerScript[] = [
  {
    name: "Isabel Ferreira",
    email: "isabel.ferreira@example.com",
    city: "Porto",
    visits: 4,
    pages: ["/plants", "/cart"],
  },
  {
    name: "Tobias Klein",
    email: "tobias.klein@example.com",
    city: "Berlin",
    visits: 2,
    pages: ["/", "/plants/olive-tree"],
  },
  { name: "Yuna Mori", email: "yuna.mori@example.com", city: "Osaka", visits: 1, pages: ["/plants/pilea"] },
  {
    name: "Marc Dubois",
    email: "marc.dubois@example.com",
    city: "Lyon",
    visits: 9,
    pages: ["/pots/terracotta", "/cart", "/checkout"],
  },
  { name: "Ruth Harper", city: "Leeds", visits: 1, pages: ["/care/yellow-leaves"] },
  { name: "Alma Persson", email: "alma.persson@example.com", city: "Stockholm", visits: 3 },
];

export function addVisitors(workspace: Workspace): void {
  // Ids come from the names, so a second call on the same workspace replaces these customers
  // instead of doubling them.
  for (const visitor of VISITORS) createCustomer(workspace, visitor, Date.now());
}
