/*
 * Renders a scrollable thread in a real browser and checks that growing an element above the text
 * shifts the scroll offset by the same amount. It does so for block paragraphs and for bare text
 * split by line breaks.
 */
import { range } from "es-toolkit";
import { type ReactNode, useRef } from "react";
import { expect, onTestFinished, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { useScrollToEnd } from "./use-scroll-to-end";

const LINES = range(40);

function Thread({ text }: { text: ReactNode }) {
  const ref = useRef<HTMLDivElement>(null);
  useScrollToEnd(ref);
  return (
    <div ref={ref} data-testid="thread" style={{ height: 300, overflow: "auto", overflowAnchor: "none" }}>
      <div style={{ lineHeight: "30px" }}>
        <div data-testid="image" style={{ height: 0 }} />
        {text}
      </div>
    </div>
  );
}

test.each([
  ["paragraphs", LINES.map((line) => <p key={line}>{line}</p>)],
  ["line breaks", LINES.flatMap((line) => [line, <br key={line} />])],
])(
  "a text with %s stays in its place while images load further up, also without the browser's help",
  async (_, text) => {
    // The hook asks for this support once, in its mount effect, so the stub has to be in place
    // before the render.
    const supports = vi.spyOn(CSS, "supports").mockReturnValue(false);
    onTestFinished(() => supports.mockRestore());
    const { getByTestId } = await render(<Thread text={text} />);
    const [thread, image] = [getByTestId("thread").element(), getByTestId("image").element() as HTMLElement];
    // Forty 30px lines make at least 1200px in a 300px box, so 400 is well away from the end and
    // nothing follows it.
    thread.scrollTop = 400;
    await vi.waitFor(() => expect(thread.scrollTop).toBe(400));
    // A frame passes so that the scroll event can make the hook remember its anchor before the
    // image grows.
    await new Promise(requestAnimationFrame);
    for (const height of [200, 500]) {
      image.style.height = `${height}px`;
      // Each height replaces the last one, so the offset goes from 400 to 600 and then to 900.
      await expect.poll(() => thread.scrollTop).toBe(400 + height);
    }
  },
);
