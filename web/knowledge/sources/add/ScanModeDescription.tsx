/*
 * Shows a short text or sample address for the chosen scan mode, with the part that the scan
 * covers in bold.
 */
import type { ScanMode } from "@/services/knowledge/knowledge-hub";

const EXAMPLE = "www.example.com";

/** Says which pages a scan covers. */
export function ScanModeDescription({ mode }: { mode: ScanMode }) {
  // No default here: a mode added to `ScanMode` needs its own case, or it shows nothing.
  switch (mode) {
    case "Full website":
      return (
        <span>
          Entire content from the provided page <br />
          <strong>{EXAMPLE}</strong>
        </span>
      );
    case "Nested pages":
      return (
        <span>
          Only nested pages within the URL you've provided <br />
          {EXAMPLE}
          <strong>/help/*</strong>
        </span>
      );
    case "Single page":
      return (
        <span>
          {EXAMPLE}/<strong>single-page.html</strong>
        </span>
      );
  }
}
