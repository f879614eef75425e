import { z } from "zod";
import type { Workspace } from "../../core/workspace";

const setting = z.object({ lang: z.string().regex(/^[a-z]{2,3}$/) });
const languageNames = new Intl.DisplayNames("en", { type: "language" });

/** The sandbox can't translate, so a summary in a fixed language starts with a line that names the language. */
export function inSummaryLanguage({ organizationSettings }: Workspace, lines: string[]): string[] {
  const lang = setting.safeParse(organizationSettings.get("summary-language")).data?.lang;
  return lang ? [`Language: ${languageNames.of(lang)}`, ...lines] : lines;
}
