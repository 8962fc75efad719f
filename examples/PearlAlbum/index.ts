import { CGame } from "#PublicInterface";
import { PearlAlbum } from "./PearlAlbum";

/** The id by which the machine's data files name their game class. */
const ENGINE_ID = 7002;

CGame.RegisterGameEngine(ENGINE_ID, PearlAlbum);
