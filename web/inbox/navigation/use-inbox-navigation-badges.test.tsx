import { expect, test } from "vitest";
import { useNavigationBadgesStore } from "@/stores/navigation-badges";
import { renderScreen } from "@/testing/render-screen";
import { useInboxNavigationBadges } from "./use-inbox-navigation-badges";

function ChatBadges() {
  useInboxNavigationBadges();
  return null;
}

test("the badges count what waits, until the agent loses access to chats", async () => {
  const getBadge = () => useNavigationBadgesStore.getState().badges.inbox?.value;
  const screen = await renderScreen(<ChatBadges />);
  await expect.poll(getBadge).toMatchObject({ type: "counter" });
  await screen.rerender(null);
  expect(getBadge()).toBeNull();
});
