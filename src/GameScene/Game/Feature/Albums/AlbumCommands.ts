import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CUser } from "#Common/CUser";
import { showRequestError } from "#Common/Requests/GameServerCommand";
import { AddRequest } from "#Common/Requests/RequestQueue";
import { CConfig } from "#CorvelFramework/File/CConfig";
import { engine } from "#engine";
import type { AlbumRequest } from "#GameScene/Game/Feature/Albums/AlbumRequest";
import { AlbumResources } from "#GameScene/Game/Feature/Albums/AlbumResources";
import type { AlbumRecord, CoinRecord } from "#GameScene/Game/Feature/Albums/albumRecords";
import { coinsIn } from "#GameScene/Game/Feature/Albums/Rewards/rewardTypes";
import { CTopPanel } from "#Lobby/TopPanel/CTopPanel";

/** After so many answers without its contents nobody asks for a pack any more: each of them may show an error. */
const MOST_REFUSALS = 3;

/** What a finished payment makes the client do. */
interface PurchaseAction {
  id?: string;
  data?: { token?: string };
}

interface PurchaseResponse {
  actions?: PurchaseAction[];
  paymentService_updateTransaction?: { result?: { actions?: PurchaseAction[] } };
}

/** Keeps an album game in step with the server: pages that the player turns, results of commands, packs paid for. */
export abstract class AlbumCommands extends AlbumResources {
  m_ignoreSyncronize = false;
  /** The paid packs that are opened when the player has read the confirmation of his purchase, by their tokens. */
  m_purchaseTokens: string[] = [];
  private isWaitingForConfirmation = false;

  /** What a payment for card packs makes the client do. */
  protected abstract readonly packAction: string;

  /** A confirmation has closed, but the server has not said which packs it was about. */
  protected abstract ReportMissingToken(): void;

  /** The answer is null when the server had nothing to give. */
  protected SendCommand(
    command: string,
    paramType: string,
    value: number | string,
    onAnswer: (result: AlbumRecord | null) => void,
  ): AlbumRequest | null {
    const request = this.m_album?.CreateRequest(command, paramType, value) ?? null;
    request?.SetResponser(this, () => onAnswer(request.m_responseValue));
    if (request) AddRequest(request);
    return request;
  }

  // Results

  override SetIgnoreSyncronize(value: boolean) {
    this.m_ignoreSyncronize = value;
  }

  override SyncronizeWithData(data: AlbumRecord | null) {
    if (!data) return;
    if (data.gdCoin) this.m_collection?.UpdateCollectCount(data.gdCoin.collected);
    this.m_collection?.ParseFeature(data);
    this.m_album?.Syncronize(data);
    if (!this.m_ignoreSyncronize) this.UpdateBalance(data.actualBalance ?? 0);
  }

  override ParseUpdateFromStore(collected?: CoinRecord | null, feature?: AlbumRecord | null) {
    const { m_collection: meter, m_album: album } = this;
    if (collected && meter) {
      meter.ParsePots(collected);
      album?.ParsePots(collected);
      meter.UpdateCollectCount(meter.GetCollectionCount(), true);
      album?.UpdateMeterCoins();
    }
    if (!feature) return;
    meter?.ParseFeature(feature);
    album?.Parse(feature);
    album?.UpdateCurrentPage();
  }

  override UpdateBalance(balance: number) {
    const user = CUser.Get();
    if (balance <= 0 || balance === user.GetBalance()) return;
    user.SetBalance(balance);
    user.SetServerBalance(balance);
    CTopPanel.Get()?.ChangeCreditValue(balance);
  }

  // Pages

  override OpenProperAlbumPage(): number {
    return this.GetLastPage() + 1;
  }

  override OnPageChangedCallback(newPage: number) {
    this.SendCommand("turnpage", "pageId", this.ServerPage(newPage), (result) => this.SyncronizeWithData(result));
    this.SetLastPage(newPage);
  }

  /** The server's number of a page. */
  protected ServerPage(page: number): number {
    return page + 1;
  }

  GetLastPage(): number {
    return CConfig.GetValue(this.LastPageKey(), engine.eConfigType.eCT_number) || 0;
  }

  SetLastPage(pageID: number) {
    CConfig.SetValue(this.LastPageKey(), pageID);
  }

  protected LastPageKey(): string {
    return `${this.m_rewardGameId}_lastpage`;
  }

  // Packs paid for

  override ParsePurchaseResponse(response: PurchaseResponse) {
    const { actions, paymentService_updateTransaction: update } = response;
    const done = Array.isArray(actions) ? actions : update?.result?.actions;
    const packs = Array.isArray(done) ? done.filter((action) => action?.id === this.packAction) : [];
    if (!packs.length) return;
    const tokens = packs.flatMap(({ data }) => data?.token || []);
    this.m_purchaseTokens.push(...tokens);
    this.noteUnopened(Object.fromEntries(tokens.map((token) => [token, 0])));
    if (this.isWaitingForConfirmation) return;
    this.isWaitingForConfirmation = true;
    const { EVENT_PURCHASE_CONFIRMATION_POPUP_CLOSED: closed } = engine;
    CCasinoSceneManager.Get().AddHandlerForEvent(closed, this, () => this.OnPurchaseConfirmationClose());
  }

  OnPurchaseConfirmationClose() {
    if (!this.m_purchaseTokens.length) return this.ReportMissingToken();
    this.isWaitingForConfirmation = false;
    CCasinoSceneManager.Get().RemoveHandlerForEvent(engine.EVENT_PURCHASE_CONFIRMATION_POPUP_CLOSED, this);
    this.revealPacks(this.m_purchaseTokens.splice(0));
  }

  /** Asks once more for the packs whose contents never came: the connection or the application may have gone. */
  protected RevealForgottenPacks() {
    this.revealPacks(Object.keys(this.unopenedPacks));
  }

  /** One after another, each as soon as the card store can show it. */
  private revealPacks([token, ...others]: string[]) {
    if (token === undefined) return;
    const ask = () => {
      const request = this.SendCommand("revealfrompurchase", "token", token, (result) => {
        this.noteAnswer(token, request!);
        if (result) this.openPacks(result);
        this.revealPacks(others);
      });
      request?.SetResponserError(this, () => {
        showRequestError(request);
        this.noteAnswer(token, request);
        this.revealPacks(others);
      });
    };
    this.WhenResourcesAreThere(() => this.m_album?.WhenAtRest(ask));
  }

  /** The player gets the coins among the rewards when he is told of them. */
  private openPacks(result: AlbumRecord) {
    const { actualBalance, packs, rewards } = result;
    const balance = actualBalance && packs ? actualBalance - coinsIn(rewards) : actualBalance;
    this.SyncronizeWithData({ ...result, actualBalance: balance });
    this.m_album?.PlayPurchaseStore(result);
  }

  /** A pack stays on the list when the connection has failed. */
  private noteAnswer(token: string, request: AlbumRequest) {
    const hasAnswer = request.GetFinalState() === engine.eRequestFinishType.eRFT_gotResponse;
    const refusals = (this.unopenedPacks[token] ?? 0) + (hasAnswer ? 1 : 0);
    this.noteUnopened({ [token]: request.m_responseValue || refusals === MOST_REFUSALS ? null : refusals });
  }

  /** The tokens of packs whose contents have not come yet, with how often the server had nothing to give for them. */
  private get unopenedPacks(): Record<string, number> {
    return CConfig.GetValue(this.unopenedKey, engine.eConfigType.eCT_object) ?? {};
  }

  /** Null takes a pack off the list. */
  private noteUnopened(changes: Record<string, number | null>) {
    const packs = Object.entries({ ...this.unopenedPacks, ...changes }).filter(([, refusals]) => refusals !== null);
    CConfig.SetObject(this.unopenedKey, Object.fromEntries(packs));
  }

  /** The packs belong to one player and one album. */
  private get unopenedKey(): string {
    return `${this.m_rewardGameId}_unopened_packs_${CUser.Get().GetUid()}`;
  }
}
