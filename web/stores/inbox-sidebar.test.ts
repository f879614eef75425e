/*
 * Checks that drawers are stored per conversation and that reading an undecodable entry removes
 * it.
 */
import { expect, test, vi } from "vitest";
import { getInboxSidebarStore } from "./inbox-sidebar";

test("a drawer belongs to its conversation, and one that can't be decoded is dropped", () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  const store = getInboxSidebarStore();
  const { setSidebar, getSidebar } = store.getState();
  setSidebar("a", { sidebar_content: "order", order_number: "№ 7" });
  expect(getSidebar("a")).toEqual({ sidebar_content: "order", order_number: "№ 7" });
  expect(getSidebar("b")).toBeNull();

  // Written past `setSidebar`, which would encode it. As the only entry, its removal turns the
  // whole map into null.
  store.setState({ state: { a: "%%%" } });
  expect(getSidebar("a")).toBeNull();
  expect(store.getState().state).toBeNull();
});
