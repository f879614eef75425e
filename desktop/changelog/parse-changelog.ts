export interface ChangelogSection {
  title: string;
  items: string[];
}

export interface ChangelogVersion {
  version: string;
  date: string;
  sections: ChangelogSection[];
}

/**
 * Versions and dates contain dashes themselves, so brackets or spaces identify the separating one. Without either, the
 * first dash separates them.
 */
const VERSION_HEADINGS = [
  /^##\s*\[([^\]]+)\]\s*-\s*(.+)$/,
  /^##\s*([^\]]+?)(?:\s+-\s*|-\s+)(.+)$/,
  /^##\s*([^[\]]+?)-(.+)$/,
];
const CONVENTION_SITE = "keepachangelog.com";

/** The versions of a change log, in the file's order. */
export function parseChangelog(text: string): ChangelogVersion[] {
  const versions: ChangelogVersion[] = [];
  let version: ChangelogVersion | null = null;
  let section: ChangelogSection | null = null;

  function endSection(): void {
    if (section && section.items.length > 0) version?.sections.push(section);
    section = null;
  }

  for (const line of text.split(/\r?\n/).map((part) => part.trim())) {
    if (!line || line.startsWith("# Changelog") || line.includes(CONVENTION_SITE)) continue;
    if (line.startsWith("## ")) {
      endSection();
      const [, name, date] = VERSION_HEADINGS.map((heading) => line.match(heading)).find(Boolean) ?? [];
      version = name && date ? { version: name, date, sections: [] } : null;
      if (version) versions.push(version);
    } else if (line.startsWith("### ") && version) {
      endSection();
      section = { title: line.slice("### ".length), items: [] };
    } else if (line.startsWith("- ") && section) section.items.push(line.slice("- ".length));
  }
  endSection();
  return versions;
}
