import { range } from "es-toolkit";
import { useRef } from "react";
import { expect, onTestFinished, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { useScrollToEnd } from "./use-scroll-to-end";

function Thread() {
  const ref = useRef<HTMLDivElement>(null);
  useScrollToEnd(ref);
  return (
    <div ref={ref} data-testid="thread" style={{ height: 300, overflow: "auto", overflowAnchor: "none" }}>
      <div>
        <div data-testid="image" style={{ height: 0 }} />
        {range(40).map((line) => (
          <p key={line} style={{ height: 30 }}>
            {line}
          </p>
        ))}
      </div>
    </div>
  );
}

test("the text stays in its place while images load further up, also without the browser's help", async () => {
  const supports = vi.spyOn(CSS, "supports").mockReturnValue(false);
  onTestFinished(() => supports.mockRestore());
  const { getByTestId, getByText } = await render(<Thread />);
  const [thread, image] = [getByTestId("thread").element(), getByTestId("image").element() as HTMLElement];
  thread.scrollTop = 400;
  const top = getByText("20").element().getBoundingClientRect().top;
  await vi.waitFor(() => expect(thread.scrollTop).toBe(400));
  await new Promise(requestAnimationFrame);
  for (const height of [200, 500]) {
    image.style.height = `${height}px`;
    await expect.poll(() => thread.scrollTop).toBe(400 + height);
    expect(getByText("20").element().getBoundingClientRect().top).toBe(top);
  }
});
