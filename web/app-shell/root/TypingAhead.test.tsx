/*
 * Checks in a browser that typing waits for the conversation being opened, even if a second click
 * comes before it shows. The screen of `next` never finishes loading, so the router is at
 * `/inbox/next` while the page of `first` remains visible.
 */
import { Suspense, use } from "react";
import { createMemoryRouter, Link, Outlet, RouterProvider, useParams } from "react-router";
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { takeComposerFocusRequest } from "@/stores/composer-focus";
import { TypingAhead } from "./TypingAhead";

/**
 * Never resolves, so `use` suspends the next screen for the whole test.
 */
const slowScreen = new Promise<void>(() => {});

function Conversation() {
  if (useParams().chatId === "next") use(slowScreen);
  return <Link to="/inbox/next">Next</Link>;
}

test("what is typed after a second click waits for the conversation that the first one is opening", async () => {
  const layout = (
    <Suspense>
      <TypingAhead />
      <Outlet />
    </Suspense>
  );
  const children = [{ path: "inbox/:chatId", element: <Conversation /> }];
  const router = createMemoryRouter([{ element: layout, children }], { initialEntries: ["/inbox/first"] });
  await render(<RouterProvider router={router} />);
  await page.getByRole("link").click();
  await expect.poll(() => router.state.location.pathname).toBe("/inbox/next");
  // The router has arrived by now. Comparing its location with the clicked path would find no
  // change, so only the page still shown reveals that a conversation is opening.
  await page.getByRole("link").click();
  await userEvent.keyboard("Hello");
  expect(takeComposerFocusRequest("next")).toBe(true);
});
