"""A real FTP server for the tests: serves a folder to "ann", prints its port, and ends when its input is closed."""
import logging
import os
import sys
import threading

from pyftpdlib.authorizers import DummyAuthorizer
from pyftpdlib.handlers import FTPHandler
from pyftpdlib.servers import FTPServer

logging.basicConfig(level=logging.CRITICAL)
FTPHandler.authorizer = DummyAuthorizer()
FTPHandler.authorizer.add_user("ann", "secret", sys.argv[1], perm="elradfmw")
FTPHandler.auth_failed_timeout = 0.001
FTPHandler.banner = "A greeting that is so long that the server has to send it as a reply of more than one line."
server = FTPServer(("127.0.0.1", 0), FTPHandler)
threading.Thread(target=lambda: (sys.stdin.read(), os._exit(0)), daemon=True).start()
with open(sys.argv[2] + ".new", "w") as port_file:
    port_file.write(str(server.address[1]))
os.rename(sys.argv[2] + ".new", sys.argv[2])
server.serve_forever()
