/*
 * Tests the gate through components that share the module's single instance, and then directly on
 * a fresh one with a faked clock. The shared gate never shuts again once open, so the loading
 * screens must be rendered before anything else here opens it.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { AfterFirstScreen } from "./AfterFirstScreen";
import { createFirstScreenGate } from "./first-screen-gate";
import { useFirstScreenHold } from "./use-first-screen-hold";

function Placeholder() {
  useFirstScreenHold();
  return null;
}

/**
 * The key makes React replace the placeholder when `loading` changes, so one hold is released and
 * another taken.
 */
function Screen({ loading }: { loading?: string }) {
  return (
    <>
      <AfterFirstScreen fallback="Room">Details</AfterFirstScreen>
      {loading && <Placeholder key={loading} />}
    </>
  );
}

test("waits for the last placeholder of the first screen, and for none after that", async () => {
  const screen = await render(<Screen loading="list" />);
  await screen.rerender(<Screen loading="message box" />);
  // The gate reads its count a frame after a release, so five frames would reveal one that opened
  // between the placeholders.
  for (let frame = 0; frame < 5; frame++) await new Promise(requestAnimationFrame);
  expect(screen.container.textContent).toBe("Room");

  await screen.rerender(<Screen />);
  await expect.poll(() => screen.container.textContent).toBe("Details");

  const later = await render(<Screen loading="another chat" />);
  // No polling is needed: an open gate is already read as the initial state.
  expect(later.container.textContent).toBe("Details");
});

test("gives up on a first screen that never finishes", async () => {
  vi.useFakeTimers({ toFake: ["setTimeout"] });
  onTestFinished(() => void vi.useRealTimers());
  const gate = createFirstScreenGate();
  // This hold is never released, so only the timeout of 3000 ms can open the gate.
  gate.hold();
  const opened = gate.whenOpen();
  vi.advanceTimersByTime(3000);
  await opened;
  expect(gate.isOpen()).toBe(true);
});
