const EMPTY_LINE = "<br>";

const isBlank = (line: string) => line.trim() === "";

/** An entity begins no quote, and a backslash before it would show it as it is written. */
const encodeLine = (line: string): string =>
  line
    .replace(/^(\s*)\\>/, "$1>")
    .replaceAll("<", "&lt;")
    .replaceAll(">", "&gt;")
    .replaceAll('"', "&quot;");

const decodeLine = (line: string): string =>
  line
    .replaceAll("&lt;", "<")
    .replaceAll("&gt;", ">")
    .replaceAll("&quot;", '"')
    .replace(/^(\s*)>/, "$1\\>");

/** The stored form of a privacy notice, which the widget renders as Markdown: one paragraph per line. */
export function encodePrivacyNotice(message: string): string {
  const lines = message.split("\n");
  if (lines.every(isBlank)) return "";
  return lines
    .map((line, at) => {
      const previous = lines[at - 1];
      const gap = previous === undefined ? "" : "\n".repeat(isBlank(previous) ? 3 : 2);
      if (isBlank(line)) return gap + EMPTY_LINE;
      return gap + encodeLine(line);
    })
    .join("");
}

export const decodePrivacyNotice = (text: string): string =>
  text
    .split("\n")
    .filter((line) => !isBlank(line))
    .map((line) => (line === EMPTY_LINE ? "" : decodeLine(line)))
    .join("\n");
