/*
 * Saves go to the server only in LOGINSUCESS; other states unhook sending.
 */
namespace Petalwheel.Player;

public enum LoginStatus { LOGOUT, LOGINING, LOGINSUCESS, LOGINFAIL, TOKEN_EXPIRED }
