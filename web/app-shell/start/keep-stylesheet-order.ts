/**
 * The router ends the URL of a stylesheet that lazy code also uses with "#". Vite then doesn't recognise it and appends
 * it again, where its base styles override those of everything loaded before. An inert link with the plain URL stops that.
 */
export function keepStylesheetOrder(): void {
  for (const link of document.querySelectorAll('link[rel="stylesheet"][href$="#"]')) {
    const marker = Object.assign(document.createElement("link"), { rel: "stylesheet", disabled: true });
    marker.setAttribute("href", link.getAttribute("href")?.slice(0, -1) ?? "");
    document.head.append(marker);
  }
}
