/**
 * The styles that keep an element to the part of the page in view. A phone's keyboard covers the page without making it
 * smaller. A visitor who has zoomed in looks around by themselves.
 */
export function getVisibleArea(): string {
  const { visualViewport } = window;
  if (!visualViewport || visualViewport.scale > 1.01) return "inset: 0; width: 100%; height: 100%;";
  return `inset: ${visualViewport.offsetTop}px 0 auto; width: 100%; height: ${visualViewport.height}px;`;
}

export function followVisibleArea(onChange: () => void): void {
  for (const type of ["resize", "scroll"]) window.visualViewport?.addEventListener(type, onChange);
}
