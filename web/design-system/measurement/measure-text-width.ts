const SVG = "http://www.w3.org/2000/svg";

/** The width in pixels of the widest of these texts as SVG text; 0 where it can't be measured. */
export function measureTextWidth(texts: readonly string[], applyStyle?: (element: SVGTextElement) => void): number {
  if (texts.length === 0 || typeof document === "undefined") return 0;
  const svg = document.createElementNS(SVG, "svg");
  const element = svg.appendChild(document.createElementNS(SVG, "text"));
  svg.setAttribute("aria-hidden", "true");
  svg.style.cssText = "position: absolute; left: -9999px; top: -9999px; opacity: 0; pointer-events: none";
  try {
    applyStyle?.(element);
    document.body.append(svg);
    const widths = texts.map((text) => {
      element.textContent = text;
      return element.getBBox().width;
    });
    return Math.ceil(Math.max(...widths));
  } catch {
    return 0;
  } finally {
    svg.remove();
  }
}
