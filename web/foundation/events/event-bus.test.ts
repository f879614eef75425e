/*
 * Tests how the bus dispatches: failing handlers, duplicate registrations, and changes to the
 * handlers while an event is being delivered.
 */
import { expect, it, vi } from "vitest";
import { AppEvent, createEventBus } from "./event-bus";

const { NAVIGATE } = AppEvent.NAVIGATION;

it("calls every handler once, also after one has failed", () => {
  const log = vi.spyOn(console, "error").mockImplementation(() => {});
  const bus = createEventBus();
  const second = vi.fn();
  bus.on(NAVIGATE, () => {
    throw new Error("broken");
  });
  bus.on(NAVIGATE, second);
  // Handlers are kept in a set, so registering the same function twice still gives one call.
  bus.on(NAVIGATE, second);
  bus.emit(NAVIGATE, { path: "/inbox" });
  expect(second).toHaveBeenCalledExactlyOnceWith({ path: "/inbox" });
  expect(log).toHaveBeenCalledOnce();
});

it("handlers added or removed during a dispatch only affect the next one", () => {
  const bus = createEventBus();
  const late = vi.fn();
  const once = vi.fn(() => {
    bus.off(NAVIGATE, once);
    bus.on(NAVIGATE, late);
  });
  bus.on(NAVIGATE, once);
  bus.emit(NAVIGATE, { path: "/" });
  expect(late).not.toHaveBeenCalled();
  bus.emit(NAVIGATE, { path: "/" });
  // The first emit runs only `once`, which swaps itself for `late`; the second runs only `late`.
  expect([once.mock.calls.length, late.mock.calls.length]).toEqual([1, 1]);
});
