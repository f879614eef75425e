/*
 * Checks how the hook keeps the stored permission in step with the browser's: by asking, by a
 * failed request and by a return to the page. The notification service is replaced by spies that
 * each test steers through two variables.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import { notificationService } from "./notification-service";
import { useNotifications } from "./use-notifications";

let permission: NotificationPermission;
let answer: () => Promise<NotificationPermission>;

beforeEach(() => {
  permission = "default";
  answer = async () => "granted";
  // The spies read the variables at each call, so a test can change them even after the hook has
  // been rendered.
  vi.spyOn(notificationService(), "getPermission").mockImplementation(() => permission);
  vi.spyOn(notificationService(), "requestPermission").mockImplementation(() => answer());
});
afterEach(() => void vi.restoreAllMocks());

test("shows one permission prompt at a time and stores the result", async () => {
  const { result, act } = await renderHook(() => useNotifications());
  const answers: NotificationPermission[] = [];
  await act(async () => {
    const questions = [result.current.requestPermission(), result.current.requestPermission()];
    answers.push(...(await Promise.all(questions)));
  });
  // The second call comes while the first is still waiting, so it returns the stored "default" and
  // opens no prompt.
  expect(answers).toEqual(["granted", "default"]);
  expect(notificationService().requestPermission).toHaveBeenCalledTimes(1);
  expect(result.current).toMatchObject({ permission: "granted", isLoading: false });
});

test("a failed permission request changes nothing", async () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  answer = () => Promise.reject(new Error("no"));
  // Mounting the hook copies this value to the store, from which the failed request then returns
  // it.
  permission = "denied";
  const { result, act } = await renderHook(() => useNotifications());
  await act(async () => expect(await result.current.requestPermission()).toBe("denied"));
  expect(result.current).toMatchObject({ permission: "denied", isLoading: false });
});

test("a permission granted elsewhere is noticed when the user returns to the page", async () => {
  const { result, act } = await renderHook(() => useNotifications());
  permission = "granted";
  await act(() => void window.dispatchEvent(new Event("focus")));
  expect(result.current.permission).toBe("granted");
});
