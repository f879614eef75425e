import type { ScanMode } from "@/services/knowledge/knowledge-hub";

const EXAMPLE = "www.example.com";

/** Says which pages a scan covers. */
export function ScanModeDescription({ mode }: { mode: ScanMode }) {
  switch (mode) {
    case "Full website":
      return (
        <>
          Entire content from the provided page <br />
          <strong>{EXAMPLE}</strong>
        </>
      );
    case "Nested pages":
      return (
        <>
          Only nested pages within the URL you've provided <br />
          {EXAMPLE}
          <strong>/help/*</strong>
        </>
      );
    case "Single page":
      return (
        <>
          {EXAMPLE}/<strong>single-page.html</strong>
        </>
      );
  }
}
