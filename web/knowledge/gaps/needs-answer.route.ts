export { NeedsAnswerTab as default } from "./NeedsAnswerTab";
