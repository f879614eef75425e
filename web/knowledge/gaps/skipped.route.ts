export { SkippedTab as default } from "./SkippedTab";
