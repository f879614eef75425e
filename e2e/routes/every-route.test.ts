import { chunk, groupBy } from "es-toolkit";
import { expect, Teammate, test } from "../support/test";
import { createSampleUrl, ROUTE_PATHS } from "./route-paths";
import { COVERED_ELSEWHERE, ROUTE_SAMPLES } from "./route-samples";
import { watchPage } from "./watch-page";

/** Routes of one section share a page; the batches run side by side. */
const BATCH_SIZE = 10;
/** Some pages don't reveal to those without the right that they exist. */
const FORBIDDEN = /^Error page: (You don't have access to this page|This view doesn't exist)/;

const VISITORS = [
  { who: "the owner", teammate: Teammate.Owner },
  { who: "a plain agent", teammate: Teammate.Agent },
  { who: "a ticket agent without chats", teammate: Teammate.TicketAgent },
];

const paths = ROUTE_PATHS.filter((path) => !(path in COVERED_ELSEWHERE));
const batches = Object.values(groupBy(paths, (path) => path.split("/")[0] ?? "")).flatMap((section) =>
  chunk(section, BATCH_SIZE),
);

for (const { who, teammate } of VISITORS) {
  test.describe(who, () => {
    test.use({ teammate });
    for (const batch of batches) {
      test(`opens the routes from /${batch[0]}`, async ({ agentPage, sandbox }) => {
        test.slow();
        if (batch[0]?.startsWith("reports")) await sandbox.reset({ history: true });
        const findProblems = watchPage(agentPage);
        // The first requests of a fresh page don't wait until the rights are known.
        if (teammate !== Teammate.Owner) await findProblems("/");
        for (const path of batch) {
          const problems = await findProblems(await createSampleUrl(path, sandbox));
          const unexpected = problems.filter((problem) => teammate === Teammate.Owner || !FORBIDDEN.test(problem));
          expect.soft(unexpected, `/${path}`).toEqual([]);
        }
      });
    }
  });
}

test("samples and exceptions name only routes that exist", () => {
  const isUsed = (prefix: string) => ROUTE_PATHS.some((path) => `${path}/`.startsWith(`${prefix}/`));
  expect(Object.keys({ ...ROUTE_SAMPLES, ...COVERED_ELSEWHERE }).filter((prefix) => !isUsed(prefix))).toEqual([]);
});
