export { AnsweredTab as default } from "./AnsweredTab";
