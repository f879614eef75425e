/*
 * Renders the error boundary with a 403 for a refused address and expects the page about the
 * network, not a general error.
 */
import { expect, test } from "vitest";
import { AgentChatApiError } from "@/services/agent-chat/agent-chat-api.error";
import { renderInApp } from "@/testing/render-in-app";
import { ErrorBoundary } from "./ErrorBoundary";

test("a refused network is explained on every page", async () => {
  const data = { error: { type: "authorization", message: "IP not allowed" } };
  const error = new AgentChatApiError("failed", { type: "http", status: 403, data });
  // `isMainView` is left out, so this covers a boundary with navigation beside it.
  const screen = await renderInApp(<ErrorBoundary error={error} />);
  await expect.element(screen.getByText("You can’t log in from this network")).toBeVisible();
  await expect.element(screen.getByRole("button")).toHaveTextContent("Back to login");
});
