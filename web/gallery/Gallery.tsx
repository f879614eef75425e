/*
 * Draws the component gallery: subjects grouped by room, buttons for theme and width, and the
 * chosen examples on one or two stages. Its state comes from useGalleryLocation, so a button only
 * hands change the one field it sets, and the URL and the next render follow. In bare mode the
 * stages are rendered alone.
 */
import { useEffect, useMemo } from "react";
import { classNames } from "@/design-system/class-names";
import { Heading } from "@/design-system/heading/Heading";
import { ThemeProvider } from "@/foundation/theme/ThemeProvider";
import { exampleFiles } from "./examples";
import styles from "./Gallery.module.css";
import { Stage } from "./Stage";
import { type Appearance, useGalleryLocation } from "./use-gallery-location";

const APPEARANCES: Appearance[] = ["light", "dark", "both"];
/**
 * 0 means no fixed width: its button reads "full", and Stage then sets no width style.
 */
const WIDTHS = [0, 320, 480, 768, 1024];

export function Gallery() {
  const [{ show, theme, width, bare }, change] = useGalleryLocation();
  // "Button.Kinds" gives the subject "Button" and the single example "Kinds". Plain "Button"
  // leaves only empty, which shows all examples of the file.
  const [subject = "", only = ""] = show.split(".");
  // An empty show opens the first file. An unknown subject leaves file undefined, so no stage is
  // drawn and the heading says that there is none.
  const file = show ? exampleFiles.find((candidate) => candidate.subject === subject) : exampleFiles[0];
  // A Set keeps the order of insertion, so rooms appear in the order of their first subject. The
  // list of files is fixed when the module loads, hence no dependencies.
  const rooms = useMemo(() => [...new Set(exampleFiles.map(({ room }) => room))], []);

  useEffect(() => {
    document.title = `${file?.subject ?? "Nothing"} – Gallery`;
  }, [file]);

  // "both" mounts the same file twice, once for each theme. The appearance as key lets a stage
  // that stays on screen keep its loaded examples.
  const stages =
    file &&
    (theme === "both" ? (["light", "dark"] as const) : ([theme] as const)).map((appearance) => (
      <Stage key={appearance} file={file} only={only} theme={appearance} width={width} bare={bare} />
    ));

  // The provider takes a single theme, so "both" becomes "light" here, and the dark stage relies
  // on the class that Stage puts on its root.
  return (
    <ThemeProvider theme={theme === "dark" ? "dark" : "light"}>
      {bare ? (
        stages
      ) : (
        <div className={styles.gallery}>
          <nav className={styles.subjects} aria-label="Components">
            {rooms.map((room) => (
              <div key={room}>
                <Heading size="2xs" as="h2" className={styles.room}>
                  {room.replaceAll("-", " ")}
                </Heading>
                {exampleFiles
                  .filter((candidate) => candidate.room === room)
                  .map((candidate) => (
                    <button
                      key={candidate.subject}
                      type="button"
                      className={classNames(styles.choice, candidate === file && styles["choice--chosen"])}
                      onClick={() => change({ show: candidate.subject })}
                    >
                      {candidate.subject}
                    </button>
                  ))}
              </div>
            ))}
          </nav>
          <main className={styles.main}>
            <header className={styles.header}>
              <Heading size="lg" as="h1">
                {file?.subject ?? `There is no ${subject} here`}
              </Heading>
              <div className={styles.choices}>
                {APPEARANCES.map((appearance) => (
                  <button
                    key={appearance}
                    type="button"
                    className={classNames(styles.choice, appearance === theme && styles["choice--chosen"])}
                    onClick={() => change({ theme: appearance })}
                  >
                    {appearance}
                  </button>
                ))}
                <span className={styles.gap} />
                {WIDTHS.map((pixels) => (
                  <button
                    key={pixels}
                    type="button"
                    className={classNames(styles.choice, pixels === width && styles["choice--chosen"])}
                    onClick={() => change({ width: pixels })}
                  >
                    {pixels || "full"}
                  </button>
                ))}
              </div>
            </header>
            {stages}
          </main>
        </div>
      )}
    </ThemeProvider>
  );
}
