/*
 * Renders avatars in a real browser and checks the choices that depend on props or loading:
 * fallback after a failed image, letter and colour, status over badge, and link or plain content.
 */
import { MemoryRouter } from "react-router";
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { Check } from "@/icons/lib/Check";
import { AgentProfileLink } from "./AgentProfileLink";
import { Avatar } from "./Avatar";
import { DisplayTeammate } from "./DisplayTeammate";

/**
 * A data URL that loads without a request, unlike the broken one in the first test.
 */
const IMAGE = "data:image/gif;base64,R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7";
/**
 * Reads the inline custom property on the avatar's outer element, where `Avatar` sets the colour,
 * so the result is the `var(...)` text and not a computed colour.
 */
const background = (element: Element | null) => (element as HTMLElement).style.getPropertyValue("--avatar-bg-color");

test("an image that fails gives way to the fallback, and a new one is tried", async () => {
  const screen = await render(<Avatar type="image" src="data:image/png,broken" text="Anna" />);
  // Polls, because the fallback appears only after the browser has fired the image's error event.
  await expect.poll(() => screen.container.querySelector("svg")).not.toBeNull();
  expect(background(screen.container.firstElementChild)).toBe("var(--surface-secondary-default)");
  // The same component stays mounted and keeps its memory of the broken source, so this proves
  // that only that one source is skipped.
  await screen.rerender(<Avatar type="image" src={IMAGE} text="Anna" />);
  await expect.element(screen.getByRole("img", { name: "Anna" })).toHaveAttribute("src", IMAGE);
});

test("a name shows its initial on its colour; one of spaces shows the colour alone", async () => {
  const screen = await render(
    <>
      <Avatar type="text" text="anna nowak" data-testid="name" />
      <Avatar type="text" text="  " data-testid="spaces" />
    </>,
  );
  await expect.element(screen.getByTestId("name")).toHaveTextContent("A");
  const spaces = screen.getByTestId("spaces").element();
  expect(spaces.textContent).toBe("");
  // Two spaces are a non-empty text, so they get a colour: 32 + 32 = 64, and 64 % 14 = 8 picks the
  // ninth one.
  expect(background(spaces)).toBe("var(--surface-avatar-main-9)");
});

test("a status takes the place of the badge", async () => {
  const badge = { badgeIcon: Check, badgeLabel: "Owner" };
  const screen = await render(<Avatar type="text" text="Anna" {...badge} />);
  await expect.element(screen.getByLabelText("Owner")).toBeVisible();
  // The badge props stay the same, so only the added status can have removed the badge.
  await screen.rerender(<Avatar type="text" text="Anna" {...badge} status="available" />);
  await expect.element(screen.getByLabelText("Owner")).not.toBeInTheDocument();
  await expect.element(screen.getByRole("status")).toBeVisible();
});

test("only people with a profile are links", async () => {
  const screen = await render(
    <MemoryRouter>
      <AgentProfileLink href="/team/anna">
        <DisplayTeammate name="Anna" email="anna@example.com" />
      </AgentProfileLink>
      <AgentProfileLink>
        <DisplayTeammate name="Bruno" />
      </AgentProfileLink>
    </MemoryRouter>,
  );
  const links = screen.getByRole("link").elements();
  // Just one link, as Bruno has no `href`. Its text is the initial "A", the name "Anna" and the
  // e-mail, joined without spaces.
  expect(links.map((link) => [link.getAttribute("href"), link.textContent])).toEqual([
    ["/team/anna", "AAnnaanna@example.com"],
  ]);
});
