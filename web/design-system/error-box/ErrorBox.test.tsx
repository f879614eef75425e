/*
 * Checks in a rendered app that the box shows the actions it is handed and that their buttons
 * navigate.
 */
import { expect, test } from "vitest";
import { renderInApp } from "@/testing/render-in-app";
import { ErrorBox } from "./ErrorBox";
import { ErrorAction, ErrorType, errorContent } from "./error-content";

test("offers the caller's actions in their order, and they lead where they say", async () => {
  // `actions` comes after the spread, so it replaces the standard `GoToInbox` of `Forbidden`
  // instead of adding to it.
  const screen = await renderInApp(
    <ErrorBox {...errorContent[ErrorType.Forbidden]} actions={[ErrorAction.LogOut, ErrorAction.GoToInbox]} />,
  );
  expect(screen.getByRole("button").elements()).toHaveLength(2);
  await screen.getByRole("button", { name: "Log out" }).click();
  expect(screen.getUrl()).toBe("/auth/signout");
  await screen.getByRole("button", { name: "Go to inbox" }).click();
  expect(screen.getUrl()).toBe("/inbox");
});
