/*
 * Shows single and multiple entities in a column of 200 pixels, narrow enough to try out a long
 * name.
 */
import { MultipleEntities } from "./MultipleEntities";
import { SingleEntity } from "./SingleEntity";

const people = ["Ada Lindqvist", "Bruno Okafor", "Chiara Conti", "Dmitri Volkov", "Elif Aydın"].map((name) => ({
  name,
}));

/**
 * Three people stay within the limit and show no count; five add "and 2 more".
 */
export function OneAndSeveral() {
  return (
    <div style={{ display: "grid", gap: 16, width: 200 }}>
      <SingleEntity entity={{ name: "Ada Lindqvist" }} />
      <SingleEntity entity={{ name: "Returns and refunds for the Nordic stores" }} avatarShape="rounded-square" />
      <MultipleEntities label="Teammate" entities={people.slice(0, 3)} />
      <MultipleEntities label="Teammate" entities={people} />
    </div>
  );
}
