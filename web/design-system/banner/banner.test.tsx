/*
 * Tests in a real browser which banner gets shown and how the two promotional components behave.
 * The renderer tests put the same pair of banners through successive rerenders and read the text
 * of the slot to see which one is there. The others check computed colours and a link inside a
 * router with a basename.
 */
import { createMemoryRouter, RouterProvider, useLocation } from "react-router";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { noop } from "@/foundation/async/noop";
import { BannerRenderer } from "./BannerRenderer";
import { PromoBanner } from "./PromoBanner";
import { PromoCard } from "./PromoCard";

/**
 * A banner wants to show while its id is in `names`, so a rerender with other names flips the
 * conditions. Both banners share one slot, where A comes first.
 */
function renderBanners(names: string[], { dynamic = false, hasSlot = true } = {}) {
  return (
    <>
      {hasSlot && <div id="content-top" data-testid="slot" />}
      <BannerRenderer
        banners={["A", "B"].map((id) => ({
          id,
          slot: "content-top",
          condition: () => names.includes(id),
          allowDynamicHide: dynamic,
          render: ({ dismiss }) => (
            <button type="button" onClick={dismiss}>
              {id}
            </button>
          ),
        }))}
      />
    </>
  );
}
/**
 * The buttons are labelled with their banner's id, so this gives "A", "B" or an empty string. The
 * slot has to be on the page by then.
 */
const shown = () => page.getByTestId("slot").element().textContent;

test("the first banner that wants to show stays, whatever happens to the conditions", async () => {
  const screen = await render(renderBanners(["A", "B"]));
  await expect.poll(shown).toBe("A");
  // A's condition is false now and B's is true, but without `allowDynamicHide` A keeps its place.
  await screen.rerender(renderBanners(["B"]));
  expect(shown()).toBe("A");
  await screen.rerender(renderBanners([]));
  expect(shown()).toBe("A");
});

test("a banner that may hide is replaced by the next", async () => {
  const screen = await render(renderBanners(["A"], { dynamic: true }));
  await expect.poll(shown).toBe("A");
  // With dynamic hiding the slot empties as soon as A's condition fails, and B can take it
  // afterwards.
  await screen.rerender(renderBanners([], { dynamic: true }));
  await expect.poll(shown).toBe("");
  await screen.rerender(renderBanners(["B"], { dynamic: true }));
  await expect.poll(shown).toBe("B");
});

test("it waits for its slot, and nothing reappears once dismissed", async () => {
  // Without the slot there is nowhere to render. The rerender adds it, and the banner has to
  // notice.
  const screen = await render(renderBanners(["A"], { hasSlot: false }));
  await screen.rerender(renderBanners(["A"]));
  await expect.poll(shown).toBe("A");
  await userEvent.click(page.getByText("A"));
  // B now meets its condition, but the dismissal of A must keep the slot empty.
  await screen.rerender(renderBanners(["B"]));
  expect(shown()).toBe("");
});

test("a dark banner keeps the dark theme on a light page", async () => {
  await render(
    <PromoBanner kind="dark" onClose={noop}>
      News
    </PromoBanner>,
  );
  expect(getComputedStyle(page.getByText("News").element()).color).toBe("rgb(246, 246, 247)");
  await expect.element(page.getByRole("button", { name: "Close banner" })).toBeVisible();
});

/**
 * Prints the router's location. An `output` element has the implicit role `status`, by which the
 * test finds it.
 */
function Address() {
  const { pathname, state } = useLocation();
  return (
    <output>
      {pathname} {JSON.stringify(state)}
    </output>
  );
}

test("a card's link stays inside the application", async () => {
  const onClick = vi.fn();
  const card = (
    <>
      <PromoCard
        imageSrc="data:,"
        description="Text"
        ctaLabel="Go"
        href="/campaigns"
        linkState={{ from: "card" }}
        onClick={onClick}
      />
      <Address />
    </>
  );
  // The basename shows up in the link's `href`, but not in the `pathname` that the router reports.
  const router = createMemoryRouter([{ path: "*", element: card }], { basename: "/app", initialEntries: ["/app/"] });
  await render(<RouterProvider router={router} />);
  await expect.element(page.getByRole("link", { name: "Go" })).toHaveAttribute("href", "/app/campaigns");
  await userEvent.click(page.getByRole("link", { name: "Go" }));
  await expect.element(page.getByRole("status")).toHaveTextContent('/campaigns {"from":"card"}');
  expect(onClick).toHaveBeenCalledOnce();
});
