/** Decodes entities such as "&amp;". Tags stay text and are never parsed into the page. @public */
export function decodeHtmlEntities(text: string): string {
  if (!text || typeof document === "undefined") return text;
  // The content of this element is text by the rules of HTML: nothing in it can load or run.
  const field = document.createElement("textarea");
  field.innerHTML = text;
  return field.value;
}
