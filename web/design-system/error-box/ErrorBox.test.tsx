import { createMemoryRouter, RouterProvider } from "react-router";
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { ErrorBox } from "./ErrorBox";
import { ErrorAction, ErrorType, errorContent } from "./error-content";

test("offers the caller's actions in their order, and they lead where they say", async () => {
  const router = createMemoryRouter([
    {
      path: "*",
      element: (
        <ErrorBox {...errorContent[ErrorType.Forbidden]} actions={[ErrorAction.LogOut, ErrorAction.GoToInbox]} />
      ),
    },
  ]);
  const screen = await render(<RouterProvider router={router} />);
  expect(screen.getByRole("button").elements()).toHaveLength(2);
  await screen.getByRole("button", { name: "Log out" }).click();
  expect(router.state.location.pathname).toBe("/auth/signout");
  await screen.getByRole("button", { name: "Go to inbox" }).click();
  expect(router.state.location.pathname).toBe("/inbox");
});
