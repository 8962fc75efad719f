/** Games with the first album know the base of all album games by this path. */
export { IGloomdexBase } from "#GameScene/Game/Feature/Albums/IGloomdexBase";
