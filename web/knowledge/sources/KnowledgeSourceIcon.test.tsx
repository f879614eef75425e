/*
 * Checks the chosen icon by comparing rendered markup: a file has to match what `FileSourceIcon`
 * draws for the expected type, and the other kinds have to differ from one another.
 */
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { FileSourceIcon } from "./FileSourceIcon";
import { KnowledgeSourceIcon } from "./KnowledgeSourceIcon";

test.each([
  [{ name: "report.pdf" }, "PDF"],
  [{ name: "prices.csv" }, "CSV"],
  [{ name: "report.pdf", fileType: "PPTX" }, "PPTX"],
])("%o looks like a file of type %s", async (file, fileType) => {
  const icon = await render(<KnowledgeSourceIcon sourceType="file" size="small" {...file} />);
  const expected = await render(<FileSourceIcon fileType={fileType} size="small" />);
  expect(icon.container.innerHTML).toBe(expected.container.innerHTML);
});

test("each kind of source has its own icon, including an unknown one", async () => {
  // Equal drawings collapse in a set, so a size of four proves that no two of the kinds share one,
  // the default for "anything" among them.
  const images = new Set<string | undefined>();
  for (const sourceType of ["article", "question_answer", "web", "anything"]) {
    const { container } = await render(<KnowledgeSourceIcon sourceType={sourceType} name="x" />);
    images.add(container.querySelector("svg")?.innerHTML);
  }
  expect(images.size).toBe(4);
});
