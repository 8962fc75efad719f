import { CGame } from "#PublicInterface";
import { LanternAlbum } from "./LanternAlbum";

/** The id by which the machine's data files name their game class. */
const ENGINE_ID = 7003;

CGame.RegisterGameEngine(ENGINE_ID, LanternAlbum);
