import { Feature, featuresList } from "#PublicInterface";
import { DailyGift } from "./DailyGift";

Feature.RegisterFeature(featuresList.eJF_DailyGift, DailyGift);
